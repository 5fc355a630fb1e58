import { Gesture } from 'react-native-gesture-handler';
import type { AnimatedRef } from 'react-native-reanimated';
import type { ScrollView } from 'react-native';

/** The scrolling of a scroll view as a gesture, so that other gestures can be combined with it. */
export const createScrollGesture = (_scroller: AnimatedRef<ScrollView>) => Gesture.Native();
