import { useEffect } from 'react';
import {
  cancelAnimation,
  useSharedValue,
  withRepeat,
  withTiming,
  type SharedValue,
  type WithTimingConfig,
} from 'react-native-reanimated';
import { getAppState, subscribeAppState } from '@/platform/appState';
import { useAppMotion } from './MotionProvider';

/**
 * Runs from 0 to 1 without end; with `back`, from 1 to 0 in between. It rests at 0 while the app is in the background and
 * while the phone reduces motion. Keep `timing` the same between renders.
 */
export function useLoop(timing: WithTimingConfig, back?: 'back'): SharedValue<number> {
  const { reduceMotion } = useAppMotion();
  const progress = useSharedValue(0);

  useEffect(() => {
    const restart = (state: string) => {
      cancelAnimation(progress);
      progress.set(0);
      if (state === 'active' && !reduceMotion) progress.set(withRepeat(withTiming(1, timing), -1, back === 'back'));
    };
    restart(getAppState());
    const unsubscribe = subscribeAppState(restart);
    return () => {
      unsubscribe();
      cancelAnimation(progress);
    };
  }, [back, progress, reduceMotion, timing]);

  return progress;
}
