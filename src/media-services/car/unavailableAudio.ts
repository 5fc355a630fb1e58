import { isAudioUnavailableError } from '@/playback/audioAddresses';
import type { CarAudioHost } from './CarAudioHost';
import { useCarConnection } from './carConnection';

/** In a car nobody can look at the phone: audio that its host took away is left for the next. To be told of every change. */
export function createUnavailableAudioSkip(player: CarAudioHost['player'], getNotice: () => string): () => void {
  /** Left once. It may still be the current item, when nothing came after it. */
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
