import { Gesture } from 'react-native-gesture-handler';
import type { AnimatedRef } from 'react-native-reanimated';
import type { ScrollView } from 'react-native';

/** A scroll view's own scrolling, which other gestures can run beside and which can wait for them. */
export const createScrollGesture = (_scroller: AnimatedRef<ScrollView>) => Gesture.Native();
