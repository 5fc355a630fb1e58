/**
 * What every engine can do: the phone's audio and video players, the YouTube page, the browser's elements and the
 * fake of the tests. `engineCases.ts` says the same as cases, and every engine must pass them.
 */
export type PlaybackEngine = {
  /** Takes a source in place of the one before, which is gone from the reports at once. Starts only when told to. */
  load: (source: EngineSource) => void;
  /** Lets go of the source and of the system's controls for it. */
  unload: () => void;
  play: () => void;
  pause: () => void;
  /** Resolves once the engine stands there. */
  seek: (seconds: number) => Promise<void>;
  setRate: (rate: number) => void;
  getReport: () => EngineReport;
  /** Calls `listener` after every change of the report, and a few times a second while playing. */
  subscribe: (listener: () => void) => () => void;
  /** The engine is of no use afterwards. */
  release: () => void;
};

export type EngineSource = {
  /** Of the playback item. */
  id: string;
  uri: string;
  /** Seconds; nothing before it is heard. */
  startTime: number;
  rate: number;
  /** Seconds, as far as the item knows. */
  duration: number | null;
  /** Shown by the system beside its own controls. */
  title: string;
  artist: string;
  artworkUrl: string | null;
};

/** All of it is about the source that was loaded last. */
export type EngineReport = {
  /** The engine holds the source and can play it; stays true while it refills its buffer. */
  isLoaded: boolean;
  /** It can be heard. */
  isPlaying: boolean;
  isBuffering: boolean;
  /** It refills its buffer and will stay silent afterwards. */
  isPausedInStall: boolean;
  /** Seconds; while it is being moved, where to. Null until it stands anywhere; stays when the engine gives up. */
  currentTime: number | null;
  /** Seconds; null while unknown. */
  duration: number | null;
  hasFinished: boolean;
  /** What the engine said when it gave up, until the next load. */
  error: unknown;
  /** The platform refuses to start without a tap. */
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
