import { useMemo } from 'react';
import type { SharedValue } from 'react-native-reanimated';
import { skips } from '../skips';
import { useSeekGesture } from './useSeekGesture';
import { useSeekLook } from './useSeekLook';
import { useSeekPreview } from './useSeekPreview';

const STEPS: Record<string, number> = { increment: skips.forward.step, decrement: skips.back.step };

type PlaybackSeekOptions = {
  /** Seconds, from `usePlaybackTime`: the bar moves without rendering. */
  currentTime: SharedValue<number>;
  /** Seconds. */
  duration: number;
  /** Rejects if the seek failed. */
  seekTo: (seconds: number) => Promise<unknown>;
  seekBy: (seconds: number) => Promise<unknown>;
  disabled?: boolean;
};

export type PlaybackSeekState = ReturnType<typeof usePlaybackSeek>;

/** Everything that a `PlaybackSeekBar` needs. */
export function usePlaybackSeek({ currentTime, duration, seekTo, seekBy, ...options }: PlaybackSeekOptions) {
  const disabled = options.disabled === true || !(duration > 0);
  const seekPreview = useSeekPreview({ currentTime, disabled, seekTo });
  const { cancel, preview } = seekPreview;
  const { gesture, trackWidth } = useSeekGesture(seekPreview, duration, disabled);
  const { accessibilityProps, dimStyle, previewStyle, progressStyle, timeProps, trackStyle } = useSeekLook(
    seekPreview,
    currentTime,
    duration,
    disabled,
  );

  return useMemo(
    () => ({
      gesture,
      /** Seconds under the finger, or those that the player has not reached yet; else null. */
      preview,
      cancel,
      disabled,
      currentTime,
      duration,
      setTrackWidth: (width: number) => trackWidth.set(width),
      /** For the actions of a screen reader. */
      adjust: (actionName: string) => {
        const step = STEPS[actionName];
        if (step && !disabled) seekBy(step).catch(() => {}); // the player's status shows a failure
      },
      accessibilityProps,
      timeProps,
      dimStyle,
      progressStyle,
      trackStyle,
      previewStyle,
    }),
    [
      accessibilityProps,
      cancel,
      currentTime,
      dimStyle,
      disabled,
      duration,
      gesture,
      preview,
      previewStyle,
      progressStyle,
      seekBy,
      timeProps,
      trackStyle,
      trackWidth,
    ],
  );
}
