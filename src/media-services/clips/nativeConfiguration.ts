import { shallow } from 'zustand/shallow';
import { noteFailure } from '@/core/noteFailure';
import type { CaptureState } from './captureState';
import type { ClipActivity, ClipCaptureNative } from './clipCaptureNative';

/**
 * Tells the native module what it may capture. The player clears this with every change of the item, and the next item
 * has another session id, so it is sent again.
 */
export function createCaptureConfiguration(native: ClipCaptureNative) {
  let sent: Parameters<typeof native.configure> | null = null;

  /** Returns true if something was new. */
  return ({ context, player, settings: { shortcut, sounds }, t }: CaptureState): boolean => {
    const canCapture = player.current?.mediaType === 'audio' && player.isLoaded;
    const label = t(context?.untranscribed ? 'clips.capture.createNeedsProcessing' : 'clips.createCurrent');
    const next: typeof sent = [canCapture ? context : null, shortcut, sounds, label];
    if (shallow(sent, next)) return false;
    try {
      native.configure(...next);
      sent = next;
    } catch (error) {
      noteFailure('clips: configure the native module', error);
      sent = null; // the next change tries again
    }
    return true;
  };
}

/** Keeps the lock screen's clip button in step with the player. */
export function createActivityConfiguration(native: ClipCaptureNative) {
  let sent: ClipActivity | null = null;
  let played = { sessionId: '', isPlaying: false };

  return ({ activityRestartId, context, isUnprocessed, player, settings, t }: CaptureState): void => {
    const { sessionId } = player;
    const hasEnded = player.hasFinished && !player.hasNext;
    const eligible = context !== null && player.current?.mediaType === 'audio' && !hasEnded;
    // A reload during playback must not show as a pause.
    const playing = player.isPlaying || (player.isLoading && played.sessionId === sessionId && played.isPlaying);
    played = { sessionId, isPlaying: eligible && playing };

    const activity: ClipActivity = {
      enabled: settings.liveActivity,
      eligible,
      ready: player.isLoaded,
      playing,
      startId: getStartId(player.activityStartId, activityRestartId),
      createLabel: t(isUnprocessed ? 'clips.capture.createNeedsProcessing' : 'clips.capture.liveActivityCreate'),
      savedLabel: t(isUnprocessed ? 'clips.capture.savedNeedsProcessing' : 'clips.capture.saved'),
      retryLabel: t('clips.capture.saveFailed'),
      needsProcessing: isUnprocessed,
    };
    if (shallow(sent, activity)) return;
    sent = activity;
    native.configureActivity(activity).catch((error) => noteFailure('clips: tell what plays', error));
  };
}

const getStartId = (started: string | null, restarted: string | null): string | null =>
  started === null && restarted === null ? null : `${started ?? ''}:${restarted ?? ''}`;
