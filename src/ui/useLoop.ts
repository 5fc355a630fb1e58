import { useContext, useEffect } from 'react';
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
import { VisibilityContext } from './VisibilityContext';

/**
 * Runs from 0 to 1 without end; with `back`, from 1 to 0 in between. It rests at 0 where nobody sees it and while the
 * phone reduces motion. Keep `timing` the same between renders.
 */
export function useLoop(timing: WithTimingConfig, back?: 'back'): SharedValue<number> {
  const { reduceMotion } = useAppMotion();
  const isVisible = useContext(VisibilityContext);
  const progress = useSharedValue(0);

  useEffect(() => {
    const restart = (state: string) => {
      cancelAnimation(progress);
      progress.set(0);
      const isSeen = isVisible && state === 'active';
      if (isSeen && !reduceMotion) progress.set(withRepeat(withTiming(1, timing), -1, back === 'back'));
    };
    restart(getAppState());
    const unsubscribe = subscribeAppState(restart);
    return () => {
      unsubscribe();
      cancelAnimation(progress);
    };
  }, [back, isVisible, progress, reduceMotion, timing]);

  return progress;
}
