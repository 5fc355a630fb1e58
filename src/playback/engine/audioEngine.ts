import type { AudioPlayerStatus, PhoneAudioPlayer } from '@/platform/audio.types';
import { createReportListeners } from './reportListeners';
import { EMPTY_REPORT, type EngineReport, type EngineSource, type PlaybackEngine } from './PlaybackEngine';

/** Seconds by which two readings of one length, or a position and the end, may differ. */
const TOLERANCE = 0.1;

/**
 * The phone's audio player as an engine. Its events arrive late, so one may still tell of the source before: what
 * counts is the player's status at this moment, and an event only for what the status forgets, its errors and its end.
 */
export function createAudioEngine(player: PhoneAudioPlayer): PlaybackEngine {
  const listeners = createReportListeners();
  let source: EngineSource | null = null;
  let hasFinished = false;
  let error: unknown = null;
  /** Where it was last able to play; null until then. */
  let lastTime: number | null = null;
  /** Where it is being moved. */
  let target: number | null = null;

  const subscription = player.addListener('playbackStatusUpdate', (event) => {
    if (!source) return;
    const status = player.currentStatus;
    if (status.isLoaded) lastTime = status.currentTime;
    if (event.error && status.playbackState === 'idle') error = event.error;
    if (event.didJustFinish && isAtEnd(event, status)) hasFinished = true;
    listeners.tell();
  });

  /** Begins a source at a place; the player goes there before anything is heard. */
  const begin = (next: EngineSource, time: number) => {
    source = next;
    [hasFinished, error, lastTime, target] = [false, null, null, null];
    player.pause(); // else it plays the new source as it did the old one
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
      // After a failure the player is deaf until it gets its source again.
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
      // The player takes itself for unloaded while its buffer is empty.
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

/** Silences the player for good: each step runs, whatever the one before did. */
export function suspendAudioEngine(player: PhoneAudioPlayer): void {
  for (const step of [() => player.pause(), () => player.replace(null), () => player.clearLockScreenControls()]) {
    try {
      step();
    } catch {
      // A player that has nothing to let go of complains.
    }
  }
}
