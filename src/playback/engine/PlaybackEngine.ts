/**
 * What every engine can do: the phone's audio and video players, the YouTube page, the browser's elements and the
 * fake of the tests. `engineCases.ts` says the same as cases, and every engine must pass them.
 */
export type PlaybackEngine = {
  /** Replaces the source. From now on, reports are about the new one. It doesn't play before `play`. */
  load: (source: EngineSource) => void;
  /** Unloads the source and removes the system's controls. */
  unload: () => void;
  play: () => void;
  pause: () => void;
  /** Resolves once the engine stands there. */
  seek: (seconds: number) => Promise<void>;
  setRate: (rate: number) => void;
  getReport: () => EngineReport;
  /** Calls `listener` after every change of the report, and a few times a second while playing. */
  subscribe: (listener: () => void) => () => void;
  /** Frees the player. The engine can't be used afterwards. */
  release: () => void;
};

export type EngineSource = {
  /** Of the playback item. */
  id: string;
  uri: string;
  /** Seconds; nothing before it is heard. */
  startTime: number;
  rate: number;
  /** Seconds, as the item says. Null while unknown. */
  duration: number | null;
  /** Shown by the system beside its own controls. */
  title: string;
  artist: string;
  artworkUrl: string | null;
};

/** Everything here is about the source that was loaded last. */
export type EngineReport = {
  /** The source is loaded and can play. Stays true while the buffer is refilled. */
  isLoaded: boolean;
  /** There is sound. */
  isPlaying: boolean;
  isBuffering: boolean;
  /** It was paused while the buffer is refilled, for example from a headset. */
  isPausedInStall: boolean;
  /** Seconds. During a seek, this is the target. Null before the source is loaded. Kept after an error. */
  currentTime: number | null;
  /** Seconds; null while unknown. */
  duration: number | null;
  hasFinished: boolean;
  /** The engine's error. Kept until the next load. */
  error: unknown;
  /** The platform doesn't start playback without a tap. */
  isStartBlocked: boolean;
};

export const EMPTY_REPORT: EngineReport = {
  isLoaded: false,
  isPlaying: false,
  isBuffering: false,
  isPausedInStall: false,
  currentTime: null,
  duration: null,
  hasFinished: false,
  error: null,
  isStartBlocked: false,
};
