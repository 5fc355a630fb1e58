import type { EngineReport } from './engine/PlaybackEngine';
import { EPISODE_FEED_UNAVAILABLE, type PlaybackItem } from './playbackItem';

/** The player's status for screens and rules. It is the same for all engines. */
export type PlaybackStatus = {
  /** Seconds. */
  currentTime: number;
  /** Seconds; 0 while neither the engine nor the item knows. */
  duration: number;
  /** There is sound. */
  playing: boolean;
  /** It is being prepared, loaded, moved, buffered or started. */
  loading: boolean;
  isLoaded: boolean;
  didJustFinish: boolean;
  /** What the engine said, or `EPISODE_FEED_UNAVAILABLE`. */
  error: unknown;
};

export type PendingSeek = { id: string; time: number };

/**
 * Computes the status from the engine's report and the player's state. While a new item is loading, the status shows
 * the item's own time and length, never those of the item before.
 */
export function composePlaybackStatus({
  awaitingPlaybackStart,
  current,
  engine,
  feedUnavailable,
  pendingSeek,
  preparing,
}: {
  /** It should play, but has not started yet. */
  awaitingPlaybackStart: boolean;
  current: PlaybackItem | null;
  engine: EngineReport;
  feedUnavailable: boolean;
  pendingSeek: PendingSeek | null;
  preparing: boolean;
}): PlaybackStatus {
  const seekTime = current && pendingSeek?.id === current.id ? pendingSeek.time : null;
  const still = {
    currentTime: seekTime ?? current?.initialTime ?? 0,
    duration: current?.duration ?? 0,
    playing: false,
    loading: false,
    isLoaded: false,
    didJustFinish: false,
  };
  if (feedUnavailable) return { ...still, error: EPISODE_FEED_UNAVAILABLE };

  const isLoaded = !preparing && engine.isLoaded;
  const playing = isLoaded && engine.isPlaying && !engine.isBuffering;
  const isOnItsWay =
    seekTime !== null ||
    !engine.isLoaded ||
    engine.isBuffering ||
    (awaitingPlaybackStart && !playing && !engine.hasFinished);
  return {
    currentTime: seekTime ?? engine.currentTime ?? still.currentTime,
    duration: engine.duration ?? still.duration,
    playing,
    loading: preparing || (current !== null && engine.error === null && isOnItsWay),
    isLoaded,
    didJustFinish: engine.hasFinished,
    error: engine.error,
  };
}
