import { extractAudioHost } from '../audioAddresses';
import { notifyEpisodeAudioLoadTimeout, type EpisodeAudioFailure } from '../failureChannels';
import { isOnlineEpisode, type PlaybackItem } from '../playbackItem';
import type { Player } from './Player';
import type { PlayerHost } from './PlayerHost';
import { hasLostFeed } from './playerStore';
import type { PlayerState } from './playerState';
import { watchFor } from './watchFor';

const AUDIO_LOAD_TIMEOUT_MS = 15_000;
const IDLE_START_MS = 2_000;
/** The error of an audio host that never answers. */
export const NO_ANSWER = 'The audio host does not answer';

/** Handles starts that take too long or never happen. */
export function watchStart(player: Player, { clock }: Pick<PlayerHost, 'clock'>): () => void {
  const stops = [
    // The item is ready but silent, because another app uses the speakers. The button offers "play" again.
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
        const load = isOnlineEpisode(state.current) ? (getAwaitedStart(state) ?? getQuietLoad(state)) : null;
        return load && `${load} ${getPlayedAddress(state)}`;
      },
      act: () => {
        const { cacheSession, current, wantsToPlay } = player.state;
        if (!current) return;
        const failure = describeFailure(current);
        const audioHost = extractAudioHost(getPlayedAddress(player.state)) ?? failure.audioHost;
        if (wantsToPlay) notifyEpisodeAudioLoadTimeout({ ...failure, audioHost });
        // A host that never answers counts as broken. With a cache session, `episodeRecovery` first tries without it.
        if (!wantsToPlay || !cacheSession?.originalUri) player.failLoad(new Error(NO_ANSWER));
      },
    }),
  ];
  return () => stops.forEach((stop) => stop());
}

/** A key for the start that the current load waits for. Null if it has started or failed. */
export function getAwaitedStart(state: PlayerState): string | null {
  const { awaitingPlaybackStart: start, current, feedUnavailableEpisodeIds, loadEpoch, preparing, status } = state;
  // While another item is on its way, nobody waits for this one.
  const isAwaited = !preparing && start !== null && start.itemId === current?.id && start.epoch === loadEpoch;
  const isSettled = status.playing || status.didJustFinish || status.error !== null;
  return isAwaited && !isSettled && !hasLostFeed(current, feedUnavailableEpisodeIds)
    ? `${current.id} ${loadEpoch}`
    : null;
}

/** A key for the load of an episode that only stands ready: after a start of the app, for example. */
function getQuietLoad({ current, engine, loadEpoch, preparing, wantsToPlay }: PlayerState): string | null {
  const isLoading = current?.mediaType === 'audio' && !engine.isLoaded && engine.error === null;
  return isLoading && !wantsToPlay && !preparing ? `${current.id} ${loadEpoch} quiet` : null;
}

/** What notices need to know of an episode that can't be played. */
export const describeFailure = ({ episodeId, id, uri }: PlaybackItem): EpisodeAudioFailure => ({
  episodeId: episodeId ?? id,
  audioHost: extractAudioHost(uri),
});

const getPlayedAddress = ({ cacheSession, current }: PlayerState): string =>
  (cacheSession?.originalUri ? cacheSession.uri : current?.uri) ?? '';
