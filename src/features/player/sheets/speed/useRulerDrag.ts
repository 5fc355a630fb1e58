import { useEffect, useMemo } from 'react';
import { selectionAsync } from 'expo-haptics';
import { Gesture } from 'react-native-gesture-handler';
import { cancelAnimation, Easing, useAnimatedReaction, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useAppMotion } from '@/ui/MotionProvider';
import { getTickCount, getTickIndex, getTickRate, settleDuration, settleRulerIndex, TICK_GAP } from './rulerMotion';

const SETTLE_EASING = Easing.out(Easing.cubic);

export type RulerDragOptions = {
  max: number;
  value: number;
  /** The rate under the indicator while the ruler moves with the finger or after it, then null. */
  onScrub: (rate: number | null) => void;
  onCommit: (rate: number) => void;
};

/** Moves the ruler with the finger, lets it come to rest at a tick, and otherwise keeps it at `value`. */
export function useRulerDrag({ max, value, onScrub, onCommit }: RulerDragOptions) {
  const { reduceMotion } = useAppMotion();
  const count = getTickCount(max);
  const offset = useSharedValue(getTickIndex(value) * TICK_GAP);
  const dragStart = useSharedValue(0);
  const isDragging = useSharedValue(false);

  useEffect(() => {
    if (isDragging.get()) return;
    const target = getTickIndex(value) * TICK_GAP;
    const timing = { duration: settleDuration(target - offset.get()), easing: SETTLE_EASING };
    offset.set(reduceMotion ? target : withTiming(target, timing));
  }, [isDragging, offset, reduceMotion, value]);

  const scrubTo = (index: number) => {
    selectionAsync().catch(() => {});
    onScrub(getTickRate(index));
  };
  useAnimatedReaction(
    () => (isDragging.get() ? Math.round(offset.get() / TICK_GAP) : null),
    (index, previous) => {
      if (index !== null && previous !== null && index !== previous) scheduleOnRN(scrubTo, index);
    },
  );

  const finish = (index: number) => {
    onScrub(null);
    if (getTickRate(index) !== value) onCommit(getTickRate(index));
  };
  // Runs when the ruler has come to rest, with the newest `finish`.
  useAnimatedReaction(
    () => isDragging.get(),
    (isOn, wasOn) => {
      if (wasOn && !isOn) scheduleOnRN(finish, Math.round(offset.get() / TICK_GAP));
    },
  );

  const pan = useMemo(
    () =>
      Gesture.Pan()
        .withTestId('speed-ruler')
        .activeOffsetX([-6, 6])
        .failOffsetY([-14, 14])
        .onStart(() => {
          cancelAnimation(offset);
          dragStart.set(offset.get());
          isDragging.set(true);
        })
        .onUpdate(({ translationX }) => {
          offset.set(Math.min(Math.max(dragStart.get() - translationX, 0), (count - 1) * TICK_GAP));
        })
        .onEnd(({ velocityX }) => {
          const target = settleRulerIndex(offset.get(), velocityX, count) * TICK_GAP;
          if (reduceMotion) {
            offset.set(target);
            isDragging.set(false);
            return;
          }
          const timing = { duration: settleDuration(target - offset.get()), easing: SETTLE_EASING };
          offset.set(
            withTiming(target, timing, (isFinished) => {
              'worklet';
              // If not finished, a new drag has begun.
              if (isFinished) isDragging.set(false);
            }),
          );
        }),
    [count, dragStart, isDragging, offset, reduceMotion],
  );

  return { offset, pan };
}
