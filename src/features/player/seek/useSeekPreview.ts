import { useCallback, useEffect } from 'react';
import { useAnimatedReaction, useSharedValue, withTiming, type SharedValue } from 'react-native-reanimated';
import { useAppMotion } from '@/ui/MotionProvider';
import { motion } from '@/ui/theme';
import { isSeekSettled } from './seekTarget';

type SeekPreviewOptions = {
  currentTime: SharedValue<number>;
  disabled: boolean;
  seekTo: (seconds: number) => Promise<unknown>;
};

export type SeekPreview = ReturnType<typeof useSeekPreview>;

/** The time that a seek bar shows in place of the current one: under the finger, then until the player has arrived. */
export function useSeekPreview({ currentTime, disabled, seekTo }: SeekPreviewOptions) {
  const { reduceMotion } = useAppMotion();
  const touchDuration = reduceMotion ? 0 : motion.fast;
  /** 1 while a finger is on the track. */
  const interaction = useSharedValue(0);
  const preview = useSharedValue<number | null>(null);
  const pendingTarget = useSharedValue<number | null>(null);
  /** Raised by each drag and cancel. A failure of an earlier drag is then ignored. */
  const revision = useSharedValue(0);

  const cancel = useCallback(() => {
    'worklet';
    revision.set(revision.get() + 1);
    interaction.set(withTiming(0, { duration: touchDuration }));
    preview.set(null);
    pendingTarget.set(null);
  }, [interaction, pendingTarget, preview, revision, touchDuration]);
  useEffect(() => {
    if (disabled) cancel();
  }, [disabled, cancel]);

  const commit = useCallback(
    (time: number, atRevision: number) => {
      seekTo(time).catch(() => {
        if (revision.get() !== atRevision) return;
        preview.set(null);
        pendingTarget.set(null);
      });
    },
    [pendingTarget, preview, revision, seekTo],
  );

  useAnimatedReaction(
    () => {
      const target = pendingTarget.get();
      return target !== null && isSeekSettled(currentTime.get(), target);
    },
    (isSettled) => {
      if (!isSettled) return;
      preview.set(null);
      pendingTarget.set(null);
    },
  );

  return { cancel, commit, interaction, pendingTarget, preview, revision, touchDuration };
}
