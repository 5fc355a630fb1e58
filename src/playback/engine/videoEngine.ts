import type { PhoneVideoPlayer } from '@/platform/video.types';
import { EMPTY_REPORT, type EngineSource, type PlaybackEngine } from './PlaybackEngine';
import { createReportListeners } from './reportListeners';

const EVENTS = ['playingChange', 'playToEnd', 'sourceLoad', 'statusChange', 'timeUpdate'] as const;

/** The phone's video player as an engine. */
export function createVideoEngine(player: PhoneVideoPlayer): PlaybackEngine {
  player.audioMixingMode = 'doNotMix';
  player.keepScreenOnWhilePlaying = true;
  player.preservesPitch = true;
  player.timeUpdateEventInterval = 0.2;

  const listeners = createReportListeners();
  let source: EngineSource | null = null;
  /** The player has replaced the source. */
  let isInPlace = false;
  let isWanted = false;
  let hasBeenReady = false;
  let error: unknown = null;
  let rate = 1;
  /** Where it was last heard. */
  let lastTime: number | null = null;
  /** The last replacement of the source. Replacements run one after another. */
  let replacement = Promise.resolve();

  const subscriptions = EVENTS.map((name) =>
    player.addListener(name, (event: object = {}) => {
      if (!source || !isInPlace) return;
      if ('currentTime' in event) lastTime = Number(event.currentTime);
      // Lock screen and headset start the player again, without the engine.
      if (player.status !== 'error') error = null;
      else error ??= ('error' in event && event.error) || 'video-playback-error';
      // After the end the player still wants to play. It would sound as soon as it is moved back.
      if (hasBeenReady && player.status === 'idle') player.pause();
      listeners.tell();
    }),
  );

  const replace = (next: EngineSource | null) => {
    source = next;
    [isInPlace, isWanted, hasBeenReady, error, lastTime] = [false, false, false, null, null];
    replacement = replacement.then(async () => {
      // After quick switches only the last source is loaded.
      if (source !== next) return;
      await player.replaceAsync(next && toVideoSource(next)).catch(() => {});
      if (source !== next || !next) return;
      isInPlace = true;
      player.currentTime = next.startTime;
      player.playbackRate = rate;
      if (isWanted) player.play();
      listeners.tell();
    });
    listeners.tell();
  };

  return {
    load(next) {
      rate = next.rate;
      player.pause();
      player.showNowPlayingNotification = true;
      player.staysActiveInBackground = true;
      replace(next);
    },
    unload() {
      suspendVideoEngine(player);
      if (source) replace(null);
    },
    play() {
      isWanted = true;
      if (!source || !isInPlace) return;
      if (error !== null) {
        replace({ ...source, startTime: lastTime ?? source.startTime });
        isWanted = true;
        return;
      }
      player.showNowPlayingNotification = true;
      player.play();
      listeners.tell();
    },
    pause() {
      isWanted = false;
      player.pause();
      listeners.tell();
    },
    async seek(seconds) {
      player.currentTime = seconds;
      listeners.tell();
    },
    setRate(next) {
      rate = next;
      player.playbackRate = next;
    },
    getReport() {
      if (!source || !isInPlace) return EMPTY_REPORT;
      if (error !== null) return { ...EMPTY_REPORT, currentTime: lastTime, error };
      hasBeenReady ||= player.status === 'readyToPlay';
      if (!hasBeenReady) return EMPTY_REPORT;
      // Read first: the phone answers only after it has carried out earlier commands.
      const currentTime = player.currentTime;
      return {
        ...EMPTY_REPORT,
        isLoaded: true,
        isPlaying: player.playing && player.status === 'readyToPlay',
        isBuffering: player.status === 'loading',
        currentTime,
        duration: player.duration > 0 ? player.duration : null,
        hasFinished: player.status === 'idle',
      };
    },
    subscribe: listeners.subscribe,
    release() {
      for (const subscription of subscriptions) subscription.remove();
      player.release();
    },
  };
}

const toVideoSource = ({ artist, artworkUrl, title, uri }: EngineSource) => ({
  uri,
  metadata: { title, artist, ...(artworkUrl ? { artwork: artworkUrl } : {}) },
});

/** Stops the player and removes its notification. Each step runs even if the one before has failed. */
export function suspendVideoEngine(player: PhoneVideoPlayer): void {
  for (const step of [() => player.pause(), () => void (player.showNowPlayingNotification = false)]) {
    try {
      step();
    } catch {
      // The player throws if it has no source.
    }
  }
}
