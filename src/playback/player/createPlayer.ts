import { answerWithin } from '@/core/answerWithin';
import { withSignal } from '@/core/client/withSignal';
import { normalizeArtworkUrl } from '@/core/links/artworkUrl';
import { ignoreScopeEnd, ScopeEndedError } from '@/core/scope';
import { resolveEpisodePlaybackItem } from '../audioSources';
import { createPlaybackAudioCache, isCacheable } from '../cache/playbackAudioCache';
import { isRefusedByCar } from '../carAudio';
import { EMPTY_REPORT, type PlaybackEngine } from '../engine/PlaybackEngine';
import { notifyEpisodeFeedUnavailable } from '../failureChannels';
import type { PlaybackItem } from '../playbackItem';
import { ANSWER_LIMIT_MS, createChoices } from './choices';
import { getSwitch } from './itemSwitch';
import type { Player } from './Player';
import type { PlayerHost } from './PlayerHost';
import type { PlayerState } from './playerState';
import { createPlayerStore, hasLostFeed } from './playerStore';

type CoreHost = Pick<PlayerHost, 'apiClient' | 'appState' | 'car' | 'clock' | 'createId' | 'engines' | 'sonivexAudio'>;

/** Loads items into their engines. Keeps what the listener wants apart from what the engine can do. */
export function createPlayer(host: CoreHost): Player {
  const { engines, createId, sonivexAudio } = host;
  const store = createPlayerStore(createId());
  const { change, getState } = store;
  const cache = createPlaybackAudioCache(sonivexAudio);
  const choices = createChoices();

  const getEngine = () => engines[getState().current?.mediaType ?? 'audio'];

  const player: Player = {
    get state() {
      return getState();
    },
    subscribe: store.subscribe,
    change,

    beginChoice: choices.beginChoice,
    beginFollowUp: choices.beginFollowUp,

    loadItem(choice, item, { autoplay = true, rate, withoutCacheSession = false } = {}) {
      if (choice.isOver() || !item.uri || isRefusedByCar(host, item)) return;
      choices.settle(choice);
      clearClipCapture();
      const { cacheSession, feedUnavailableEpisodeIds, loadEpoch, youtubeAutoShowVersion } = getState();
      const epoch = loadEpoch + 1;
      const isSilent = hasLostFeed(item, feedUnavailableEpisodeIds);
      const wantsToPlay = autoplay && !isSilent;
      const showsYoutube = wantsToPlay && item.mediaType === 'youtube';
      change('switch', {
        ...getSwitch(getState(), item, rate),
        loadEpoch: epoch,
        wantsToPlay,
        awaitingPlaybackStart: wantsToPlay && item.mediaType === 'audio' ? { epoch, itemId: item.id } : null,
        preparing: null,
        cacheSession: null,
        clipCaptureSessionId: createId(),
        youtubeAutoShowVersion: youtubeAutoShowVersion + (showsYoutube ? 1 : 0),
      });
      if (cacheSession) {
        engines.audio.unload(); // the engine reads from the session, so it is unloaded first
        cache.release(cacheSession);
      }
      // A listener of this change may have loaded another item.
      if (getState().loadEpoch !== epoch) return;
      if (isSilent) {
        unloadEngines();
        if (autoplay && item.episodeId) notifyEpisodeFeedUnavailable(item.episodeId);
        return;
      }
      const engine = engines[item.mediaType];
      unloadEngines(engine);
      const isCached = !withoutCacheSession && isCacheable(item) && !isBlocked(item, getState());
      const session = isCached ? cache.prepare(item.uri, item.duration) : null;
      if (session) change('engine', { cacheSession: session });
      engine.load({
        id: item.id,
        uri: session?.uri ?? item.uri,
        startTime: item.initialTime,
        rate: getState().rate,
        duration: item.duration,
        title: item.title,
        artist: item.subtitle,
        artworkUrl: normalizeArtworkUrl(item.artworkUrl),
      });
      if (!choice.wantsSound()) player.pause();
      else if (autoplay) engine.play();
    },

    async loadEpisode(choice, item, { list, ...options } = {}) {
      const load = async () => {
        const resolved = await player.resolveEpisodePlaybackItem(choice, item);
        if (choice.isOver() || isRefusedByCar(host, resolved)) return false;
        if (list) {
          const items = list.length > 0 ? list : [resolved];
          const index = items.findIndex(({ id }) => id === resolved.id);
          change('command', { playList: { items, index: Math.max(0, index) } });
        }
        player.loadItem(choice, resolved, options);
        return true;
      };
      try {
        return await player.prepare(choice, item, load);
      } catch (error) {
        ignoreScopeEnd(error);
        return false;
      }
    },

    resolveEpisodePlaybackItem(choice, item) {
      const service = withSignal(host.apiClient, choice.signal);
      const ask = (signal: AbortSignal) => resolveEpisodePlaybackItem(withSignal(service, signal), item);
      return choice.wait(answerWithin(host.clock, ANSWER_LIMIT_MS, ask));
    },

    async prepare(choice, { owner, episodeSeq = null, offline = false }, task) {
      if (choice.isOver()) throw new ScopeEndedError();
      const isEpisode = owner === 'episode';
      const preparing = { owner, episodeSeq: isEpisode ? episodeSeq : null, offline: isEpisode && offline };
      change('prepare', { preparing });
      try {
        return await choice.wait(task());
      } finally {
        if (getState().preparing === preparing) change('prepare', { preparing: null });
      }
    },

    stopEngines() {
      const { cacheSession, loadEpoch } = getState();
      clearClipCapture();
      unloadEngines();
      if (cacheSession) cache.release(cacheSession);
      change('stop', {
        loadEpoch: loadEpoch + 1,
        wantsToPlay: false,
        awaitingPlaybackStart: null,
        cacheSession: null,
        engine: EMPTY_REPORT,
      });
    },

    failLoad(error) {
      const { currentTime } = getState().status;
      unloadEngines();
      change('engine', { engine: { ...EMPTY_REPORT, currentTime, error }, awaitingPlaybackStart: null });
    },

    pause() {
      choices.setSound(false);
      change('command', { wantsToPlay: false, awaitingPlaybackStart: null });
      getEngine().pause();
    },

    notePress: choices.setSound,

    resumeEngine() {
      const { current, feedUnavailableEpisodeIds, loadEpoch, status, youtubeAutoShowVersion } = getState();
      if (hasLostFeed(current, feedUnavailableEpisodeIds)) {
        notifyEpisodeFeedUnavailable(current!.episodeId!);
        return;
      }
      if (!current || isRefusedByCar(host, current)) return;
      change('command', {
        wantsToPlay: true,
        ...(current.mediaType === 'audio' && !status.playing
          ? { awaitingPlaybackStart: { epoch: loadEpoch, itemId: current.id } }
          : {}),
        ...(current.mediaType === 'youtube' ? { youtubeAutoShowVersion: youtubeAutoShowVersion + 1 } : {}),
      });
      getEngine().play();
    },

    async seekEngine(time) {
      const { current, engine } = getState();
      if (!current) return;
      if (!engine.isLoaded) {
        change('command', { pendingSeek: { id: current.id, time } });
        return;
      }
      change('command', { pendingSeek: null });
      await getEngine().seek(time);
    },

    applyEngineRate: (rate) => getEngine().setRate(rate),

    markClipActivityStart() {
      if (host.appState.get() === 'active') change('command', { clipActivityStartId: createId() });
    },
  };

  /** Captures from outside the app belong to the item that was current when capturing was set up. */
  function clearClipCapture() {
    sonivexAudio?.configureClips?.(null, 'off', false, '');
  }

  function unloadEngines(except?: PlaybackEngine) {
    for (const engine of Object.values(engines)) if (engine !== except) engine.unload();
  }
  return player;
}

const isBlocked = ({ episodeId }: PlaybackItem, { daiBlockedEpisodeId }: PlayerState): boolean =>
  episodeId !== null && episodeId === daiBlockedEpisodeId;
