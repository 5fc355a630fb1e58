import { isAudioUnavailableError } from '@/playback/audioAddresses';
import type { CarAudioHost } from './CarAudioHost';
import { useCarConnection } from './carConnection';

/**
 * Skips an episode whose audio is gone, since the driver can't look at the phone. Call it after every change of the
 * player.
 */
export function createUnavailableAudioSkip(player: CarAudioHost['player'], getNotice: () => string): () => void {
  /** The item that was skipped last. It stays the current one if there is no next. */
  let skippedId: string | null = null;
  return () => {
    const { current, hasNext, next, pause, status } = player.readValue();
    if (status.error === null || current?.id !== skippedId) skippedId = null;
    const isUnavailable = current && isAudioUnavailableError(status.error);
    if (!useCarConnection.getState().connected || !isUnavailable || skippedId !== null) return;
    skippedId = current.id;
    useCarConnection.setState({ notice: getNotice() });
    pause();
    if (hasNext) next();
  };
}
