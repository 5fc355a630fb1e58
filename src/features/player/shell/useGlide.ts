import { useEffect } from 'react';
import { Easing, useSharedValue, withTiming, type SharedValue } from 'react-native-reanimated';
import { useAppMotion } from '@/ui/MotionProvider';
import { motion } from '@/ui/theme';

export const EASE_IN_OUT = Easing.inOut(Easing.cubic);
export const EASE_OUT = Easing.out(Easing.cubic);

/** A value that sets out for its target whenever that changes, from wherever it stands. `easing` must not change. */
export function useGlide(target: number, easing: typeof EASE_OUT): SharedValue<number> {
  const { reduceMotion } = useAppMotion();
  const value = useSharedValue(target);
  useEffect(() => {
    value.set(reduceMotion ? target : withTiming(target, { duration: motion.standard, easing }));
  }, [easing, reduceMotion, target, value]);
  return value;
}
