import type { ReactNode } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, type SharedValue } from 'react-native-reanimated';
import { useAppMotion } from '@/ui/MotionProvider';
import { getFadeProgress } from './glassFade';

/** A text has gone before it moves as far up as the back button. */
const HEADING_FADE = 24;

type FadingUnderBarProps = { scrollY: SharedValue<number>; testID?: string; children: ReactNode };

/** Fades a part of the heading as it moves under the top bar. */
export function FadingUnderBar({ scrollY, testID, children }: FadingUnderBarProps) {
  const { reduceMotion } = useAppMotion();
  const top = useSharedValue(0);
  const style = useAnimatedStyle(() => ({
    opacity: 1 - getFadeProgress(scrollY.get(), top.get(), top.get() + HEADING_FADE, reduceMotion),
  }));
  return (
    <Animated.View
      onLayout={({ nativeEvent }: LayoutChangeEvent) => top.set(nativeEvent.layout.y)}
      style={style}
      testID={testID}
    >
      {children}
    </Animated.View>
  );
}
