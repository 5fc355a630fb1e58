import { extractAudioHost } from '../audioAddresses';
import { notifyEpisodeAudioLoadTimeout } from '../failureChannels';
import { isOnlineEpisode, type PlaybackItem } from '../playbackItem';
import type { Player } from './Player';
import type { PlayerHost } from './PlayerHost';
import { hasLostFeed } from './playerStore';
import type { PlayerState } from './playerState';
import { watchFor } from './watchFor';

export const AUDIO_LOAD_TIMEOUT_MS = 15_000;
const IDLE_START_MS = 2_000;

/** Watches over a start that was asked for: some never come, and some take so long that the listener must be told. */
export function watchStart(player: Player, { clock }: Pick<PlayerHost, 'clock'>): () => void {
  const stops = [
    // Ready, and yet silent: another app holds the speakers. The button must offer to play again.
    watchFor(player, clock, {
      ms: IDLE_START_MS,
      getKey: (state) => {
        const { engine, pendingSeek, preparing, status } = state;
        const isIdle = status.isLoaded && !engine.isBuffering && !preparing && !pendingSeek;
        return isIdle ? getAwaitedStart(state) : null;
      },
      act: () => player.change('engine', { awaitingPlaybackStart: null, wantsToPlay: false }),
    }),
    watchFor(player, clock, {
      ms: AUDIO_LOAD_TIMEOUT_MS,
      getKey: (state) => {
        const start = isOnlineEpisode(state.current) ? getAwaitedStart(state) : null;
        return start && `${start} ${getPlayedAddress(state)}`;
      },
      act: () => {
        const { current } = player.state;
        if (!current) return;
        const audioHost = extractAudioHost(getPlayedAddress(player.state)) ?? extractAudioHost(current.uri);
        notifyEpisodeAudioLoadTimeout({ episodeId: getReportedId(current), audioHost });
      },
    }),
  ];
  return () => stops.forEach((stop) => stop());
}

/** Names the start that is awaited for the current load, as long as nothing has settled it. */
export function getAwaitedStart(state: PlayerState): string | null {
  const { awaitingPlaybackStart: start, current, feedUnavailableEpisodeIds, loadEpoch, status } = state;
  const isAwaited = start !== null && start.itemId === current?.id && start.epoch === loadEpoch;
  const isSettled = status.playing || status.didJustFinish || status.error !== null;
  return isAwaited && !isSettled && !hasLostFeed(current, feedUnavailableEpisodeIds)
    ? `${current.id} ${loadEpoch}`
    : null;
}

/** How the rest of the app knows an episode that can't be played. */
export const getReportedId = ({ episodeId, id }: PlaybackItem): string => episodeId ?? id;

const getPlayedAddress = ({ cacheSession, current }: PlayerState): string =>
  (cacheSession?.originalUri ? cacheSession.uri : current?.uri) ?? '';
