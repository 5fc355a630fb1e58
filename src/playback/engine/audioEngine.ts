import type { PhoneAudioPlayer } from '@/platform/audio.types';
import { createReportListeners } from './reportListeners';
import { EMPTY_REPORT, type EngineReport, type EngineSource, type PlaybackEngine } from './PlaybackEngine';

/**
 * The phone's audio player as an engine. Its events arrive late, perhaps after a change of source. So the engine reads
 * the player's current status. It uses events only for errors, which the status doesn't keep. Lock screen and headset
 * start the player again after an error or an end, without the engine.
 */
export function createAudioEngine(player: PhoneAudioPlayer): PlaybackEngine {
  const listeners = createReportListeners();
  let source: EngineSource | null = null;
  let error: unknown = null;
  /** The last place since the source was loaded. Null before that. */
  let lastTime: number | null = null;
  /** The target of a running seek. */
  let target: number | null = null;
  let isOnLockScreen = false;

  const subscription = player.addListener('playbackStatusUpdate', (event) => {
    if (!source) return;
    const status = player.currentStatus;
    if (status.isLoaded || lastTime !== null) lastTime = status.currentTime;
    if (status.playbackState !== 'idle') error = null;
    else if (event.error) error = event.error;
    // After the end the player still wants to play. It would sound as soon as it is moved back.
    if (status.playbackState === 'ended') player.pause();
    listeners.tell();
  });

  /** Loads a source and seeks to its start before any sound. */
  const begin = (next: EngineSource, time: number) => {
    source = next;
    [error, lastTime, target] = [null, null, null];
    player.pause(); // otherwise the player goes on playing with the new source
    player.replace({ uri: next.uri });
    if (time > 0) player.seekTo(time).catch(() => {});
    player.setPlaybackRate(next.rate);
  };

  /** The phone then shows a notification, too. */
  const showOnLockScreen = ({ artist, artworkUrl, title }: EngineSource) => {
    isOnLockScreen = true;
    player.setActiveForLockScreen(
      true,
      { title, artist, ...(artworkUrl ? { artworkUrl } : {}) },
      { showSeekBackward: true, showSeekForward: true },
    );
  };

  const engine: PlaybackEngine = {
    load(next) {
      begin(next, next.startTime);
      // An episode that is only restored at the start needs no notification before it is played.
      if (isOnLockScreen) showOnLockScreen(next);
      listeners.tell();
    },
    unload() {
      source = null;
      isOnLockScreen = false;
      suspendAudioEngine(player);
      listeners.tell();
    },
    play() {
      if (!source) return;
      // After a failure the player ignores commands until it gets its source again.
      if (error !== null) begin(source, target ?? lastTime ?? source.startTime);
      if (!isOnLockScreen) showOnLockScreen(source);
      player.play();
      listeners.tell();
    },
    pause() {
      player.pause();
      listeners.tell();
    },
    async seek(seconds) {
      target = seconds;
      const moved = player.seekTo(seconds);
      listeners.tell();
      try {
        await moved;
      } finally {
        if (target === seconds) target = null;
        listeners.tell();
      }
    },
    setRate(rate) {
      if (source) source = { ...source, rate };
      player.setPlaybackRate(rate);
    },
    getReport(): EngineReport {
      if (!source) return EMPTY_REPORT;
      if (error !== null) return { ...EMPTY_REPORT, currentTime: target ?? lastTime, error };
      const status = player.currentStatus;
      const isStartBlocked = status.reasonForWaitingToPlay === 'autoplay-blocked';
      // While its buffer is empty, the player says that it isn't loaded.
      if (!status.isLoaded && lastTime === null) return { ...EMPTY_REPORT, isStartBlocked };
      lastTime ??= status.currentTime;
      /** Its error is on the way. */
      const hasFailed = status.playbackState === 'idle';
      return {
        isLoaded: true,
        isPlaying: status.playing && status.isLoaded && !status.isBuffering,
        isBuffering: status.isBuffering || hasFailed,
        isPausedInStall: status.isBuffering && !status.playing,
        currentTime: target ?? status.currentTime,
        duration: status.duration > 0 ? status.duration : null,
        hasFinished: status.playbackState === 'ended',
        error: null,
        isStartBlocked,
      };
    },
    subscribe: listeners.subscribe,
    release() {
      subscription.remove();
      suspendAudioEngine(player);
      player.remove();
    },
  };
  return engine;
}

/** Stops the player. Each step runs even if the one before has failed. */
function suspendAudioEngine(player: PhoneAudioPlayer): void {
  for (const step of [() => player.pause(), () => player.replace(null), () => player.clearLockScreenControls()]) {
    try {
      step();
    } catch {
      // The player throws if it has no source.
    }
  }
}
