import { useEffect } from 'react';
import { useSharedValue, withTiming, type SharedValue } from 'react-native-reanimated';
import { useAppMotion } from '@/ui/MotionProvider';
import { motion } from '@/ui/theme';

// The first frame may be older than its animation. Easings of the library answer a time below 0 with a leap backwards.

export const EASE_IN_OUT = (time: number) => {
  'worklet';
  return time < 0.5 ? 4 * Math.max(0, time) ** 3 : 1 - 4 * (1 - time) ** 3;
};

export const EASE_OUT = (time: number) => {
  'worklet';
  return 1 - (1 - Math.max(0, time)) ** 3;
};

export function useGlide(target: number, easing: typeof EASE_OUT): SharedValue<number> {
  const { reduceMotion } = useAppMotion();
  const value = useSharedValue(target);
  useEffect(() => {
    value.set(reduceMotion ? target : withTiming(target, { duration: motion.standard, easing }));
  }, [easing, reduceMotion, target, value]);
  return value;
}
