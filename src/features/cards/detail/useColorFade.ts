import { useLayoutEffect, useRef } from 'react';
import { Easing, interpolateColor, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useAppMotion } from '@/ui/MotionProvider';
import { motion } from '@/ui/theme';

export const COLOR_FADE = { duration: motion.deliberate, easing: Easing.inOut(Easing.cubic) };

/** A background that fades to a new colour, and changes at once where `context` (theme, kind of page) changes too. */
export function useColorFade(color: string, context: string) {
  const { reduceMotion } = useAppMotion();
  const known = useRef({ color, context });
  const colors = useSharedValue([color, color]);
  const fade = useSharedValue(1);

  useLayoutEffect(() => {
    const before = known.current;
    known.current = { color, context };
    if (before.color !== color || before.context !== context) {
      const fades = before.context === context && !reduceMotion;
      colors.set([fades ? before.color : color, color]);
      fade.set(fades ? 0 : 1);
      if (fades) fade.set(withTiming(1, COLOR_FADE));
    } else if (reduceMotion) fade.set(1);
  }, [color, colors, context, fade, reduceMotion]);

  return useAnimatedStyle(() => ({ backgroundColor: interpolateColor(fade.get(), [0, 1], colors.get()) }));
}
