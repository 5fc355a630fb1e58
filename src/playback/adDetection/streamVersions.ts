import { hasElapsed } from '@/core/clock';
import { playingTimeToTranscribedTime } from '@/core/content/timeMapping';
import { noteFailure } from '@/core/noteFailure';
import { createPlaybackAudioCache } from '../cache/playbackAudioCache';
import type { PlaybackVersionChange } from '../cache/nativeReplies';
import { reportPlaybackVersionChange } from '../cache/reportPlaybackVersionChange';
import { getItemPosition } from '../player/itemPosition';
import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';

/** If the file changes twice in this time, the host probably sends another one for each request. */
const REPEAT_WITHIN_MS = 300_000;

/**
 * Some hosts send another file in the middle of an episode. Then the episode is loaded again at the same place of its
 * content. If it happens again soon, the episode plays without cache and ad detection.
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
    const isRepeated =
      lastChange?.episodeId === episodeId && !hasElapsed(REPEAT_WITHIN_MS, lastChange!.timestamp, timestamp);
    if (episodeId !== null) lastChange = { episodeId, timestamp };
    if (isRepeated) block(episodeId);
    reportPlaybackVersionChange(host, { audioSrc: current.uri, change, episodeId }).catch((error) =>
      noteFailure('ads: report another file', error),
    );

    // The ads of the new file are not known yet.
    const initialTime = playingTimeToTranscribedTime(getItemPosition(state), daiAlignment);
    player.loadItem(player.beginFollowUp(), { ...current, initialTime }, { autoplay: wantsToPlay });
  }

  const stopHearing = createPlaybackAudioCache(host.sonivexAudio).addVersionChangeListener(reload);
  const stopListening = player.subscribe(({ state, previous }) => {
    // An alignment belongs to one file. The next file has none yet.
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
