import { useMemo } from 'react';
import { Gesture, State } from 'react-native-gesture-handler';
import { Easing, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { getTimeAt } from './seekTarget';
import type { SeekPreview } from './useSeekPreview';

/** Moves the preview with a finger on the track, on the UI thread. Only the release reaches the player. */
export function useSeekGesture(
  { cancel, commit, interaction, pendingTarget, preview, revision, touchDuration }: SeekPreview,
  duration: number,
  disabled: boolean,
) {
  const trackWidth = useSharedValue(0);
  const trackPageX = useSharedValue(0);

  const gesture = useMemo(() => {
    const timing = { duration: touchDuration, easing: Easing.out(Easing.cubic) };
    const followFinger = (fingerX: number) => {
      'worklet';
      const time = getTimeAt(fingerX, { x: trackPageX.get(), width: trackWidth.get() }, duration);
      if (time !== null) preview.set(time);
      return time;
    };
    const release = (fingerX: number) => {
      'worklet';
      const time = followFinger(fingerX);
      interaction.set(withTiming(0, timing));
      if (time === null) {
        preview.set(null);
        return;
      }
      pendingTarget.set(time);
      scheduleOnRN(commit, time, revision.get());
    };
    return Gesture.Pan()
      .enabled(!disabled)
      .minDistance(0)
      .shouldCancelWhenOutside(false)
      .onBegin(({ absoluteX, x }) => {
        revision.set(revision.get() + 1);
        pendingTarget.set(null);
        trackPageX.set(absoluteX - x);
        followFinger(absoluteX);
        interaction.set(withTiming(1, timing));
      })
      .onUpdate(({ absoluteX }) => {
        followFinger(absoluteX);
      })
      .onEnd(({ absoluteX }, wasReleased) => {
        if (wasReleased) release(absoluteX);
      })
      .onFinalize(({ absoluteX, state }, wasReleased) => {
        if (wasReleased) return;
        // Android begins no drag before the finger moves. So a tap ends as a drag that has failed.
        if (state === State.FAILED) release(absoluteX);
        else cancel();
      })
      .withTestId('playback-seek');
  }, [
    cancel,
    commit,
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

  return { gesture, trackWidth };
}
