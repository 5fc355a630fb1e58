import { playingTimeToTranscribedTime } from '@/core/content/timeMapping';
import { noteFailure } from '@/core/noteFailure';
import { createPlaybackAudioCache } from '../cache/playbackAudioCache';
import type { PlaybackVersionChange } from '../cache/nativeReplies';
import { reportPlaybackVersionChange } from '../cache/reportPlaybackVersionChange';
import { getItemPosition } from '../player/itemPosition';
import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';

/** A file that changes again within this time changes with every request. */
const REPEAT_WITHIN_MS = 300_000;

/**
 * Some hosts serve another file in the middle of an episode. Then the episode starts anew at the same place of its
 * content. Where it happens again, the episode plays without the cache that notices it, and without ad detection.
 */
export function followStreamVersions(player: Player, host: PlayerHost): () => void {
  let lastChange: { episodeId: string; timestamp: number } | null = null;
  const block = (daiBlockedEpisodeId: string | null) => player.change('ad-detection', { daiBlockedEpisodeId });

  function reload(change: PlaybackVersionChange): void {
    const { state } = player;
    const { cacheSession, current, daiAlignment, wantsToPlay } = state;
    if (change.id !== cacheSession?.id || current?.owner !== 'episode') return;
    const { episodeId } = current;
    const timestamp = host.clock.now();
    const isRepeated = lastChange?.episodeId === episodeId && timestamp - lastChange!.timestamp < REPEAT_WITHIN_MS;
    if (episodeId !== null) lastChange = { episodeId, timestamp };
    if (isRepeated) block(episodeId);
    reportPlaybackVersionChange(host, { audioSrc: current.uri, change, episodeId }).catch((error) =>
      noteFailure('ads: report another file', error),
    );

    // The ads of the new file are not known yet.
    const initialTime = playingTimeToTranscribedTime(getItemPosition(state), daiAlignment);
    player.loadItem({ ...current, initialTime }, wantsToPlay);
  }

  const stopHearing = createPlaybackAudioCache(host.sonivexAudio).addVersionChangeListener(reload);
  const stopListening = player.subscribe(({ state, previous }) => {
    // An alignment belongs to one file: where the next one stands is not known yet.
    if (state.cacheSession !== previous.cacheSession) player.change('ad-detection', { daiAlignment: null });
    const episodeId = state.current?.episodeId ?? null;
    if (lastChange && lastChange.episodeId !== episodeId) lastChange = null;
    if (state.daiBlockedEpisodeId !== null && state.daiBlockedEpisodeId !== episodeId) block(null);
  });
  return () => {
    stopHearing();
    stopListening();
  };
}
