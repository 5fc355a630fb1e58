/**
 * The native audio module. Some builds don't have it, and older ones lack the optional functions: every caller must
 * handle both.
 */
export type SonivexAudio = {
  /** Mounts one media root in this script runtime. */
  startMediaRuntime?: () => Promise<void>;

  // Playback cache: stores a remote file while it plays.
  prepare: (uri: string, duration: number | null) => NativeCacheSession | null;
  release: (id: string) => void;
  /** True: fetch the whole file now; false: only what playback needs. */
  setComplete: (id: string, complete: boolean) => void;
  status: (id: string) => unknown;
  waveform: (id: string) => Promise<unknown>;

  // Clips captured outside the app: lock screen, shortcut, headset.
  configureClips?: (context: string | null, shortcut: string, sounds: boolean, label: string) => void;
  setClipActivityNeedsProcessing?: (needsProcessing: boolean) => void;
  configureClipActivity?: (
    enabled: boolean,
    eligible: boolean,
    ready: boolean,
    playing: boolean,
    startId: string | null,
    createLabel: string,
    savedLabel: string,
    retryLabel: string,
  ) => Promise<void>;
  captureClip?: () => Promise<boolean>;
  /** All captures that are not acknowledged yet, as JSON. */
  drainClips?: () => Promise<string[]>;
  acknowledgeClip?: (requestId: string) => Promise<void>;
  readonly liveActivityAvailable?: boolean;

  // The car's media screen.
  connectCarAudio?: () => Promise<boolean>;
  disconnectCarAudio?: () => void;
  replyCarAudio?: (requestId: string, reply: string) => void;
  publishCarAudio?: (state: string) => void;

  /** The "User-Agent" of media requests. */
  audioUserAgent: () => string;

  addListener: <Name extends keyof SonivexAudioEvents>(
    name: Name,
    listener: SonivexAudioEvents[Name],
  ) => { remove: () => void };
};

export type SonivexAudioEvents = {
  /** The host changed the file while it was being stored. */
  playbackVersionChanged: (change: unknown) => void;
  clipCaptured: () => void;
  carRequest: (request: unknown) => void;
  carConnection: (connection: { connected: boolean }) => void;
};

export type NativeCacheSession = { id: string; uri: string; originalUri?: string; expiresAt?: number };
