import { useCallback, useState } from 'react';
import { useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN, scheduleOnUI } from 'react-native-worklets';
import { useAppMotion } from '@/ui/MotionProvider';
import { motion } from '@/ui/theme';
import { isCompactAt } from './collapse';

/** A header that starts compact doesn't know its end yet. */
const BEYOND_END = 10_000;

/**
 * Turns the offset of the page in sight into the header's progress from 0 (expanded) to `end` (compact), on the UI
 * thread. A page that comes into sight elsewhere than the header is detaches it: it then holds still until the page
 * meets it again, at the top or past the end.
 */
export function useCollapse(end: number, startsCompact = false) {
  const { reduceMotion } = useAppMotion();
  const [opensCompact, setOpensCompact] = useState(startsCompact);
  const [compact, setCompact] = useState(startsCompact);
  const isCompact = useSharedValue(startsCompact);
  const scrollY = useSharedValue(startsCompact ? BEYOND_END : 0);
  const lastOffset = useSharedValue(0);
  const detached = useSharedValue(false);
  /** The progress that the header has or moves to. `headerProgress` is the one on the screen. */
  const targetProgress = useSharedValue(startsCompact ? BEYOND_END : 0);
  const headerProgress = useSharedValue(startsCompact ? BEYOND_END : 0);

  const moveTo = useCallback(
    (progress: number, duration: number) => {
      'worklet';
      targetProgress.set(progress);
      headerProgress.set(duration > 0 ? withTiming(progress, { duration }) : progress);
      const next = isCompactAt(progress, end);
      if (next === isCompact.get()) return;
      isCompact.set(next);
      scheduleOnRN(setCompact, next);
    },
    [end, headerProgress, isCompact, targetProgress],
  );

  const applyScrollOffset = useCallback(
    (scrolledTo: number) => {
      'worklet';
      const offset = Math.max(0, scrolledTo);
      const isMovingOn = offset > lastOffset.get();
      lastOffset.set(offset);
      scrollY.set(offset);

      if (detached.get()) {
        const meetsAtEnd = isMovingOn && offset >= end;
        if (offset > 0 && !meetsAtEnd) return;
        detached.set(false);
        if (meetsAtEnd) {
          moveTo(end, reduceMotion ? 0 : motion.standard);
          return;
        }
      }
      const progress = Math.min(offset, end);
      if (progress !== targetProgress.get()) moveTo(progress, 0);
    },
    [detached, end, lastOffset, moveTo, reduceMotion, scrollY, targetProgress],
  );

  const attachScrollOffset = useCallback(
    (pageOffset: number) => {
      const offset = Math.max(0, pageOffset);
      lastOffset.set(offset);
      scrollY.set(offset);
      // Compared on the UI thread, where the page before may still be moving the header.
      detached.modify(() => {
        'worklet';
        return Math.min(offset, end) !== Math.min(targetProgress.get(), end);
      });
    },
    [detached, end, lastOffset, scrollY, targetProgress],
  );

  /**
   * To be called when the page is about to scroll by itself. The header follows it again and gets out of the way: what
   * the page wants to show would otherwise come to lie behind it.
   */
  const followJump = useCallback(() => {
    detached.set(false);
    if (lastOffset.get() >= end) moveTo(end, reduceMotion ? 0 : motion.standard);
  }, [detached, end, lastOffset, moveTo, reduceMotion]);

  /** For a page that has nothing to scroll yet: it will open below the compact header. */
  const openCompact = useCallback(() => {
    setOpensCompact(true);
    scheduleOnUI(applyScrollOffset, end);
  }, [applyScrollOffset, end]);

  /** Call it before the page shows other rows: they begin below the header as it is, open or compact. */
  const keepHeight = useCallback(() => setOpensCompact(scrollY.get() > end / 2), [end, scrollY]);

  const getHeaderProgress = useCallback(() => Math.min(targetProgress.get(), end), [end, targetProgress]);

  return {
    compact,
    headerProgress,
    scrollY,
    /** Where the page's list opens. */
    startOffset: opensCompact ? end : 0,
    applyScrollOffset,
    attachScrollOffset,
    followJump,
    getHeaderProgress,
    keepHeight,
    openCompact,
  };
}
