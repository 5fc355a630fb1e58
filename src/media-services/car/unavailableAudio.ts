import { isAudioUnavailableError } from '@/playback/audioAddresses';
import type { CarAudioHost } from './CarAudioHost';
import { useCarConnection } from './carConnection';

/**
 * Skips an episode whose audio is gone, since the driver can't look at the phone. The next one plays only if this one
 * was to play. Call it after every change of the player.
 */
export function createUnavailableAudioSkip(player: CarAudioHost['player'], getNotice: () => string): () => void {
  /** The item that was skipped last. It stays the current one if there is no next. */
  let skippedId: string | null = null;
  return () => {
    const { clipReviewBusy, current, hasNext, next, pause, status, wantsToPlay } = player.readValue();
    if (status.error === null || current?.id !== skippedId) skippedId = null;
    const isUnavailable = current && isAudioUnavailableError(status.error);
    if (!useCarConnection.getState().connected || !isUnavailable || skippedId !== null) return;
    if (status.loading || clipReviewBusy) return; // something else was chosen
    skippedId = current.id;
    useCarConnection.setState({ notice: getNotice() });
    pause();
    if (!hasNext) return;
    next();
    if (!wantsToPlay) pause(); // it is loaded and stays silent
  };
}
