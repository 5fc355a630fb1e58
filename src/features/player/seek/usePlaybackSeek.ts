import { useCallback, useEffect, useMemo } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import {
  Easing,
  useAnimatedProps,
  useAnimatedReaction,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { adjustableValueProps } from '@/platform/adjustableValue';
import { formatPlaybackTime } from '@/playback/playbackItem';
import { useAppMotion } from '@/ui/MotionProvider';
import { motion } from '@/ui/theme';
import { skips } from '../skips';
import { getTimeAt, isSeekSettled } from './seekTarget';

const STEPS: Record<string, number> = { increment: skips.forward.step, decrement: skips.back.step };

type PlaybackSeekOptions = {
  /** Seconds, from `usePlaybackTime`: the bar moves without rendering. */
  currentTime: SharedValue<number>;
  /** Seconds. */
  duration: number;
  /** Rejects when the player could not get there. */
  seekTo: (seconds: number) => Promise<unknown>;
  seekBy: (seconds: number) => Promise<unknown>;
  disabled?: boolean;
};

export type PlaybackSeekState = ReturnType<typeof usePlaybackSeek>;

/**
 * What a finger on a seek bar does. From the touch on the bar shows the finger's time, then the wished one until the
 * player is there. All of it stays on the UI thread; only the release reaches the player.
 */
export function usePlaybackSeek(options: PlaybackSeekOptions) {
  const { currentTime, duration, seekTo, seekBy } = options;
  const disabled = options.disabled === true || !(duration > 0);
  const { reduceMotion } = useAppMotion();
  const touchDuration = reduceMotion ? 0 : motion.fast;

  const trackWidth = useSharedValue(0);
  const trackPageX = useSharedValue(0);
  /** 1 while a finger is on the track. */
  const interaction = useSharedValue(0);
  const preview = useSharedValue<number | null>(null);
  const pendingTarget = useSharedValue<number | null>(null);
  /** Raised by each drag and cancel, so that a late failure cannot undo what came after it. */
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

  const commitSeek = useCallback(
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

  const gesture = useMemo(() => {
    const easing = Easing.out(Easing.cubic);
    const followFinger = (fingerX: number) => {
      'worklet';
      const time = getTimeAt(fingerX, { x: trackPageX.get(), width: trackWidth.get() }, duration);
      if (time !== null) preview.set(time);
      return time;
    };
    return Gesture.Pan()
      .enabled(!disabled)
      .minDistance(0)
      .shouldCancelWhenOutside(false)
      .onStart(({ absoluteX, x }) => {
        revision.set(revision.get() + 1);
        pendingTarget.set(null);
        trackPageX.set(absoluteX - x);
        followFinger(absoluteX);
        interaction.set(withTiming(1, { duration: touchDuration, easing }));
      })
      .onUpdate(({ absoluteX }) => {
        followFinger(absoluteX);
      })
      .onEnd(({ absoluteX }, wasReleased) => {
        if (!wasReleased) return;
        const time = followFinger(absoluteX);
        interaction.set(withTiming(0, { duration: touchDuration, easing }));
        if (time === null) {
          preview.set(null);
          return;
        }
        pendingTarget.set(time);
        scheduleOnRN(commitSeek, time, revision.get());
      })
      .onFinalize((_, wasReleased) => {
        if (!wasReleased) cancel();
      })
      .withTestId('playback-seek');
  }, [
    cancel,
    commitSeek,
    disabled,
    duration,
    interaction,
    pendingTarget,
    preview,
    revision,
    touchDuration,
    trackPageX,
    trackWidth,
  ]);

  const shownTime = useDerivedValue(() => preview.get() ?? currentTime.get());
  const share = useDerivedValue(() => (duration > 0 ? Math.min(1, Math.max(0, shownTime.get() / duration)) : 0));

  const accessibilityProps = useAnimatedProps(() =>
    adjustableValueProps({
      now: Math.round(shownTime.get()),
      max: Math.round(duration),
      text: `${formatPlaybackTime(shownTime.get())} / ${formatPlaybackTime(duration)}`,
    }),
  );
  const timeProps = useAnimatedProps(() => ({ text: formatPlaybackTime(shownTime.get()) }));
  const progressStyle = useAnimatedStyle(() => ({ width: `${share.get() * 100}%` }));
  const trackStyle = useAnimatedStyle(() => ({ height: 5 + 5 * interaction.get() }));
  const previewStyle = useAnimatedStyle(() => ({
    left: `${Math.min(0.9, Math.max(0.1, share.get())) * 100}%`,
    opacity: interaction.get(),
    transform: [{ scale: 0.82 + 0.18 * interaction.get() }],
  }));

  return useMemo(
    () => ({
      gesture,
      /** Seconds under the finger, or those the player is still on its way to; null while the bar shows the current time. */
      preview,
      cancel,
      disabled,
      currentTime,
      duration,
      setTrackWidth: (width: number) => trackWidth.set(width),
      /** For the actions of a screen reader. */
      adjust: (actionName: string) => {
        const step = STEPS[actionName];
        if (step && !disabled) seekBy(step).catch(() => {}); // the status tells
      },
      accessibilityProps,
      timeProps,
      progressStyle,
      trackStyle,
      previewStyle,
    }),
    [
      accessibilityProps,
      cancel,
      currentTime,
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
