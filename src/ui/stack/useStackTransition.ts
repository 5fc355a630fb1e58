import { useCallback, useEffect, useRef, useState } from 'react';
import { useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useAppMotion } from '../MotionProvider';
import { motion } from '../theme';
import { topOf, type StackMode, type StackTransition } from './contentStackPage';

/** Follows the caller's path: which pages are mounted, which one leaves, and the progress of the change. */
export function useStackTransition(path: readonly string[], mode: StackMode, contentLimit = Infinity) {
  const [transition, setTransition] = useState<StackTransition>({ path, outgoing: null, direction: 1 });
  const [heights, setHeights] = useState<Readonly<Record<string, number>>>({});
  const top = topOf(path);
  const previous = topOf(transition.path);

  if (top !== previous) {
    setTransition({ path, outgoing: previous, direction: path.length > transition.path.length ? 1 : -1 });
    // A page that comes anew is measured afresh; one that is returned to goes straight to the height it had.
    if (!transition.path.includes(top)) setHeights(({ [top]: _forgotten, ...others }) => others);
  }

  const reportHeight = useCallback((key: string, height: number) => {
    setHeights((known) => (known[key] === height ? known : { ...known, [key]: height }));
  }, []);

  const settle = useCallback((settled: string) => {
    setTransition((current) => (topOf(current.path) === settled ? { ...current, outgoing: null } : current));
  }, []);

  const measured = heights[top];
  const target = mode === 'measured' && measured !== undefined ? Math.min(measured, contentLimit) : null;
  const animation = useTransitionAnimation({
    top,
    outgoing: transition.outgoing,
    // A measured stack waits for its new page's height, so that slide and height run together.
    isReady: mode !== 'measured' || target !== null,
    target,
    settle,
  });

  return { transition, heights, reportHeight, ...animation };
}

type AnimationInput = {
  top: string;
  outgoing: string | null;
  isReady: boolean;
  target: number | null;
  settle: (key: string) => void;
};

function useTransitionAnimation({ top, outgoing, isReady, target, settle }: AnimationInput) {
  const duration = useAppMotion().reduceMotion ? 0 : motion.standard;
  const progress = useSharedValue(1);
  /** The progress belongs to this top page. For any other page it counts as 0. */
  const progressKey = useSharedValue(top);
  const viewportHeight = useSharedValue(0);
  const started = useRef({ key: top, hasHeight: false });

  useEffect(() => {
    if (!isReady) return;
    if (started.current.key !== top) {
      started.current.key = top;
      progress.set(0);
      progressKey.set(top);
    }
    if (target !== null) {
      viewportHeight.set(started.current.hasHeight ? withTiming(target, { duration }) : target);
      started.current.hasHeight = true;
    }
    if (outgoing !== null) {
      progress.set(
        withTiming(1, { duration }, (finished) => {
          'worklet';
          if (finished) scheduleOnRN(settle, top);
        }),
      );
    }
  }, [top, outgoing, isReady, target, duration, settle, progress, progressKey, viewportHeight]);

  return { progress, progressKey, viewportHeight };
}
