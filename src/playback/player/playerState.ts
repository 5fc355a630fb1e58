import type { ClipPlaybackMetadata } from '@/core/client/records/clips';
import type { EpisodeQueue } from '@/core/client/records/queue';
import type { DAIAlignment } from '@/core/content/timeMapping';
import type { ClipReviewSession } from '../clipReviewSession';
import { EMPTY_REPORT, type EngineReport } from '../engine/PlaybackEngine';
import type { PlaybackItem } from '../playbackItem';
import { NO_RATE_PREFERENCES, type RatePreferences } from '../playbackRates';
import type { PendingSeek, PlaybackStatus } from '../playbackStatus';
import type { PlaybackCacheSession } from '../waveform/detectionCache';
import type { DAIStatus } from '../waveform/useDAIAlignment';

/** The whole state of the player. Only `player.change` writes it. `status` is computed from the other fields. */
export type PlayerState = {
  account: { initialized: boolean; userId: string | null };

  /** The item that is loaded, or being loaded. */
  current: PlaybackItem | null;
  /** The account under which `current` was loaded; null when nobody was signed in. */
  itemScope: string | null;
  /** Rises with every load and stop, so it names the load of `current`. */
  loadEpoch: number;
  /** The list for "next" and "previous" when the queue isn't used. */
  playList: { items: PlaybackItem[]; index: number };
  /** The episode that waits while a clip plays. */
  parkedEpisode: ParkedEpisode | null;

  // What the listener wants. Stalls, failures and a missing network don't change these.
  wantsToPlay: boolean;
  rate: number;
  ratePreferences: RatePreferences;
  /** The place to seek to once the engine has loaded the item. */
  pendingSeek: PendingSeek | null;

  // What the engine of the current item can do.
  engine: EngineReport;
  cacheSession: PlaybackCacheSession | null;

  // Why it doesn't play yet.
  preparing: PreparingPlayback | null;
  /** An audio item that should play, but has not started yet. */
  awaitingPlaybackStart: { epoch: number; itemId: string } | null;
  /** Episodes whose audio was deleted by their host. */
  feedUnavailableEpisodeIds: ReadonlySet<string>;

  status: PlaybackStatus;

  /** Changes whenever a command starts YouTube playback: the player shows the video again. */
  youtubeAutoShowVersion: number;
  /** New with every load. Captured clips carry it. */
  clipCaptureSessionId: string;
  /** Changes whenever the listener starts playback with the app in the foreground. */
  clipActivityStartId: string | null;

  queueSource: QueueSourceState;
  /** The service's queue, as last read. */
  serverQueue: { data: EpisodeQueue | null; failed: boolean };
  /** Episodes that are over. The service may still have them in its queue. */
  playedSeqs: readonly number[];
  /** An edit of the queue is running. */
  queueEditing: boolean;

  clipReview: ClipReviewSession | null;
  clipReviewBusy: boolean;
  /** A translated text. */
  clipReviewError: string | null;
  clipReviewMetadata: ClipPlaybackMetadata[];

  daiAlignment: DAIAlignment | null;
  daiStatus: DAIStatus;
  /** Its host sends another file for each request. So it plays without cache session and ad detection. */
  daiBlockedEpisodeId: string | null;

  /** The downloads of the account have been read. */
  downloadsReady: boolean;
  /** The account whose last playback has been restored. Undefined before the first one. */
  restoredScope: string | null | undefined;
};

export type ParkedEpisode = { item: PlaybackItem; rate: number; status: PlaybackStatus };

export type PreparingPlayback = { owner: 'episode' | 'clip'; episodeSeq: number | null; offline: boolean };

/** Where the up-next queue of an account lives. */
export type QueueSourceState = {
  /** True: the service keeps the queue. False: this device does. */
  enabled: boolean;
  /** Reading the stored settings failed. */
  error: boolean;
  localQueue: EpisodeQueue;
  /** The account that these belong to. Empty before the first read. */
  scope: string;
};

export const INITIAL_PLAYER_STATE: Omit<PlayerState, 'status' | 'clipCaptureSessionId'> = {
  account: { initialized: false, userId: null },
  current: null,
  itemScope: null,
  loadEpoch: 0,
  playList: { items: [], index: -1 },
  parkedEpisode: null,
  wantsToPlay: false,
  rate: 1,
  ratePreferences: NO_RATE_PREFERENCES,
  pendingSeek: null,
  engine: EMPTY_REPORT,
  cacheSession: null,
  preparing: null,
  awaitingPlaybackStart: null,
  feedUnavailableEpisodeIds: new Set(),
  youtubeAutoShowVersion: 0,
  clipActivityStartId: null,
  queueSource: { enabled: true, error: false, localQueue: { list: [], version: 0 }, scope: '' },
  serverQueue: { data: null, failed: false },
  playedSeqs: [],
  queueEditing: false,
  clipReview: null,
  clipReviewBusy: false,
  clipReviewError: null,
  clipReviewMetadata: [],
  daiAlignment: null,
  daiStatus: 'not-needed',
  daiBlockedEpisodeId: null,
  downloadsReady: false,
  restoredScope: undefined,
};
