import type { PlaybackItem } from '../playbackItem';
import type { PlayerState, PreparingPlayback } from './playerState';

/** The player's state, and the few operations that change it. All other parts use these. */
export type Player = {
  /** The newest state. Read it again after each `await`. */
  readonly state: PlayerState;
  /** Listeners are called for every change, in order, with the state before and after it. */
  subscribe: (listener: PlayerListener) => () => void;
  change: (reason: ChangeReason, patch: Partial<Omit<PlayerState, 'status'>>) => void;

  /** Loads an item into its engine. Does nothing if the item has no address, or if a connected car can't play it. */
  loadItem: (item: PlaybackItem, autoplay?: boolean, rate?: number, options?: LoadOptions) => void;
  /** Finds the address of an episode, then loads it. False if something newer was chosen meanwhile. */
  loadEpisode: (item: PlaybackItem, autoplay?: boolean, list?: PlaybackItem[], rate?: number) => Promise<boolean>;
  resolveEpisodePlaybackItem: (item: PlaybackItem) => Promise<PlaybackItem>;
  /** Stops all engines. `current` and stored data are left to the caller. */
  stopEngines: () => void;
  /** Gives the current load up: the engine unloads the item, and the status shows the error. */
  failLoad: (error: Error) => void;
  /** Loads that are still running are dropped: see `watchLoads`. */
  raiseLoadEpoch: () => void;

  pause: () => void;
  resumeEngine: () => void;
  /** If the engine has not loaded the item yet, the latest seek is done once it has. */
  seekEngine: (time: number) => Promise<void>;
  applyEngineRate: (rate: number) => void;

  /** Shows `owner` as loading until `endPreparing` gets the token. */
  beginPreparing: (owner: PreparingPlayback['owner'], episode?: Partial<Omit<PreparingPlayback, 'owner'>>) => number;
  endPreparing: (token: number) => void;
  /** Drops the item that is being prepared. */
  cancelPreparing: () => void;
  /** To be called when the listener starts playback. */
  markClipActivityStart: () => void;
};

export type PlayerListener = (change: PlayerChange) => void;
export type PlayerChange = { reason: ChangeReason; state: PlayerState; previous: PlayerState };

/** Why the state changed. */
export type ChangeReason =
  /** Another account, or none. */
  | 'account'
  /** `current` was set, perhaps to the same item again. `previous` holds the state before. */
  | 'switch'
  /** All engines were stopped. */
  | 'stop'
  /** The listener asked for it, or a rule that acts for the listener. */
  | 'command'
  /** The engine reported. */
  | 'engine'
  | 'prepare'
  | 'recovery'
  | 'rate'
  | 'queue'
  | 'clip-review'
  | 'ad-detection'
  | 'restore';

type LoadOptions = {
  /** Plays the item's own address, because its cache session has failed. */
  withoutCacheSession?: boolean;
};
