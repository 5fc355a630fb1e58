import type { WaveformSample } from './waveformSample';

/** An online episode's audio as it plays through the native cache. */
export type PlaybackCacheSession = {
  id: string;
  /** What the player loads in place of the item's address. */
  uri: string;
  originalUri?: string;
  /** Milliseconds since the epoch. */
  expiresAt?: number;
};

export type PlaybackCacheStatus = {
  cachedBytes: number;
  complete: boolean;
  failed: boolean;
  fileUri?: string;
  /** Size of the remote file, once it is known. */
  totalBytes?: number;
  versionChanged?: boolean;
};

export type PlaybackWaveform = {
  /** Seconds. */
  duration: number;
  sampleRate: number;
  samples: WaveformSample[];
};

/** What ad detection needs of the playback cache. */
export type DetectionCache = {
  /** Asks for the whole file now, or no longer. */
  setComplete: (session: PlaybackCacheSession, complete: boolean) => void;
  waveform: (session: PlaybackCacheSession) => Promise<PlaybackWaveform>;
  /** Resolves once the file is complete, or, when `complete` is false, once its size is known. */
  waitForPlaybackCache: (
    session: PlaybackCacheSession,
    signal: AbortSignal,
    complete: boolean,
    onStatus?: (status: PlaybackCacheStatus) => void,
  ) => Promise<PlaybackCacheStatus>;
};
