import type { AudioPlayerStatus, PhoneAudioPlayer } from '@/platform/audio.types';
import { createReportListeners } from './reportListeners';
import { EMPTY_REPORT, type EngineReport, type EngineSource, type PlaybackEngine } from './PlaybackEngine';

/** Seconds by which two readings of one length, or a position and the end, may differ. */
const TOLERANCE = 0.1;

/**
 * The phone's audio player as an engine. Its events arrive late, perhaps after a change of source. So the engine reads
 * the player's current status. It uses events only for errors and ends, which the status doesn't keep.
 */
export function createAudioEngine(player: PhoneAudioPlayer): PlaybackEngine {
  const listeners = createReportListeners();
  let source: EngineSource | null = null;
  let hasFinished = false;
  let error: unknown = null;
  /** The last place at which the source was loaded. Null before that. */
  let lastTime: number | null = null;
  /** The target of a running seek. */
  let target: number | null = null;

  const subscription = player.addListener('playbackStatusUpdate', (event) => {
    if (!source) return;
    const status = player.currentStatus;
    if (status.isLoaded) lastTime = status.currentTime;
    if (event.error && status.playbackState === 'idle') error = event.error;
    if (event.didJustFinish && isAtEnd(event, status)) hasFinished = true;
    listeners.tell();
  });

  /** Loads a source and seeks to its start before any sound. */
  const begin = (next: EngineSource, time: number) => {
    source = next;
    [hasFinished, error, lastTime, target] = [false, null, null, null];
    player.pause(); // otherwise the player goes on playing with the new source
    player.replace({ uri: next.uri });
    if (time > 0) player.seekTo(time).catch(() => {});
    player.setPlaybackRate(next.rate);
  };

  const engine: PlaybackEngine = {
    load(next) {
      begin(next, next.startTime);
      const { artist, artworkUrl, title } = next;
      player.setActiveForLockScreen(
        true,
        { title, artist, ...(artworkUrl ? { artworkUrl } : {}) },
        { showSeekBackward: true, showSeekForward: true },
      );
      listeners.tell();
    },
    unload() {
      source = null;
      suspendAudioEngine(player);
      listeners.tell();
    },
    play() {
      if (!source) return;
      // After a failure the player ignores commands until it gets its source again.
      if (error !== null) begin(source, target ?? lastTime ?? source.startTime);
      player.play();
      listeners.tell();
    },
    pause() {
      player.pause();
      listeners.tell();
    },
    async seek(seconds) {
      hasFinished = false;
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
      return {
        isLoaded: true,
        isPlaying: status.playing && status.isLoaded && !status.isBuffering,
        isBuffering: status.isBuffering,
        isPausedInStall: status.isBuffering && !status.playing,
        currentTime: target ?? status.currentTime,
        duration: status.duration > 0 ? status.duration : null,
        hasFinished,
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

const isAtEnd = (event: AudioPlayerStatus, { currentTime, duration, isLoaded }: AudioPlayerStatus): boolean =>
  isLoaded && duration > 0 && Math.abs(event.duration - duration) < TOLERANCE && currentTime >= duration - TOLERANCE;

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
