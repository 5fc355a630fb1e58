import type { QueryClient } from '@tanstack/react-query';
import type { SQLiteDatabase } from 'expo-sqlite';
import type { ServiceClient } from '@/core/client/typedClient';
import type { Clock } from '@/core/clock';
import type { Scope } from '@/core/scope';
import type { SonivexAudio } from '@/platform/sonivexAudio.types';
import type { PhoneVideoPlayer } from '@/platform/video.types';
import type { PlaybackEngine } from '../engine/PlaybackEngine';
import type { YoutubeEngine } from '../engine/youtubeEngine';

/** Everything that the player and its parts get from outside. Tests pass their own. */
export type PlayerHost = {
  engines: { audio: PlaybackEngine; video: PlaybackEngine; youtube: YoutubeEngine };
  /** The player that `engines.video` uses. A view shows its picture. It is opened by the first call. */
  getVideoPlayer: () => PhoneVideoPlayer;
  apiClient: ServiceClient;
  /** Lasts until the signed-in account is left. The calls of `apiClient` end with it by themselves. */
  getAccount: () => Scope;
  queryClient: QueryClient;
  database: SQLiteDatabase;
  clock: Clock;
  /** In milliseconds since the epoch. The phone's clock may be wrong. */
  getServiceTime: () => number;
  createId: () => string;
  /** "active" is the foreground. */
  appState: { get: () => string; subscribe: (listener: (state: string) => void) => () => void };
  network: {
    getIsConnected: () => Promise<boolean>;
    /** Calls `listener` with every change. */
    subscribe: (listener: (isConnected: boolean) => void) => () => void;
  };
  translate: (key: ClipReviewErrorKey) => string;
  downloads: PlayerDownloads;
  car: CarConnection;
  /** Null where the build has no native audio module. */
  sonivexAudio: SonivexAudio | null;
  /** Ending of the host names of the service's own audio storage. */
  objectStorageHost: string | null;
  appVariant: 'production' | 'beta';
};

export type ClipReviewErrorKey =
  `clipReview.errors.${'noneReady' | 'startFailed' | 'noMorePlayable' | 'playFailed' | 'continueFailed'}`;

/**
 * What the player needs of the downloads service. `playback` can't import that service, so the media root passes it in.
 */
export type PlayerDownloads = {
  /** The downloads of this account have been read. After a sign-in, the player may ask before they are opened. */
  isReady: (userId: string | null) => boolean;
  subscribe: (listener: () => void) => () => void;
  /** The audio file of a downloaded episode, once size and digest are checked; null when it can't be played. */
  findAudio: (episodeId: string) => Promise<{ uri: string; coverUri: string | null } | null>;
  saveProgress: (episodeId: string, position: number, duration: number) => Promise<void>;
  setCompleted: (episodeId: string, completed: boolean) => Promise<void>;
};

/** Whether a car's screen controls the player. The media root passes it in, too. */
export type CarConnection = { isConnected: () => boolean; subscribe: (listener: () => void) => () => void };

const subscribeToNothing = () => () => {};

/** Without the downloads service. */
export const noDownloads: PlayerDownloads = {
  isReady: () => true,
  subscribe: subscribeToNothing,
  findAudio: async () => null,
  saveProgress: async () => {},
  setCompleted: async () => {},
};
/** Without a car. */
export const noCar: CarConnection = { isConnected: () => false, subscribe: subscribeToNothing };
