/*
 * Fades a line's two ends in the browser with a gradient mask, which works on any background
 * because it changes only the line's own opacity.
 */
import type { ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { LINE_FADE, type FadingLineProps } from './FadingLine.types';

export function FadingLine({ startFade, children }: FadingLineProps) {
  const fading = useAnimatedStyle(() => {
    // With `startFade` 8, the line is opaque from 8px until 16px before its right end. With 0, the
    // first two stops coincide and the start is sharp.
    const visible = `black ${startFade.get()}px calc(100% - ${LINE_FADE}px)`;
    return { maskImage: `linear-gradient(to right, transparent, ${visible}, transparent)` } as ViewStyle;
  });
  return <Animated.View style={fading}>{children}</Animated.View>;
}
