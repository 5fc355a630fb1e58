import type { PlaybackItem } from '../playbackItem';
import type { PlayerChoice } from './choices';
import type { PlayerState, PreparingPlayback } from './playerState';

/** The player's state, and the few operations that change it. All other parts use these. */
export type Player = {
  /** The newest state. Read it again after each `await`. */
  readonly state: PlayerState;
  /** Listeners are called for every change, in order, with the state before and after it. */
  subscribe: (listener: PlayerListener) => () => void;
  change: (reason: ChangeReason, patch: Partial<Omit<PlayerState, 'status'>>) => void;

  /** The listener chooses what to hear. Ends everything that was on its way into the player. */
  beginChoice: () => PlayerChoice;
  /**
   * The app loads something by itself: the next episode, the queue's head, another address after a failure. It ends when
   * the listener chooses, and never ends a choice of the listener.
   */
  beginFollowUp: () => PlayerChoice;
  /**
   * Loads an item into its engine. Does nothing if the choice is over, if the item has no address, or if a connected car
   * can't play it.
   */
  loadItem: (choice: PlayerChoice, item: PlaybackItem, options?: LoadOptions) => void;
  /** Finds the address of an episode, then loads it. False if it was not loaded. */
  loadEpisode: (
    choice: PlayerChoice,
    item: PlaybackItem,
    options?: LoadOptions & { /** For "next" and "previous". */ list?: PlaybackItem[] },
  ) => Promise<boolean>;
  /** The episode with its playable address. Rejects with `ScopeEndedError` as soon as the choice is over. */
  resolveEpisodePlaybackItem: (choice: PlayerChoice, item: PlaybackItem) => Promise<PlaybackItem>;
  /** Shows `item` as loading while `task` runs. Rejects with `ScopeEndedError` as soon as the choice is over. */
  prepare: <Result>(choice: PlayerChoice, item: Preparation, task: () => Promise<Result>) => Promise<Result>;
  /** Stops all engines. `current`, choices and stored data are left to the caller. */
  stopEngines: () => void;
  /** Gives the current load up: the engine unloads the item, and the status shows the error. */
  failLoad: (error: Error) => void;

  /** What is still on its way will be loaded, but stays silent. */
  pause: () => void;
  /** The engine was played or paused from outside: by a headset, the lock screen or another app. */
  notePress: (wantsToPlay: boolean) => void;
  resumeEngine: () => void;
  /** If the engine has not loaded the item yet, the latest seek is done once it has. */
  seekEngine: (time: number) => Promise<void>;
  applyEngineRate: (rate: number) => void;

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

export type LoadOptions = {
  /** Plays at once, unless the listener has paused. Otherwise the item stands ready. */
  autoplay?: boolean;
  rate?: number;
  /** Plays the item's own address, because its cache session has failed. */
  withoutCacheSession?: boolean;
};

type Preparation = Pick<PreparingPlayback, 'owner'> & Partial<PreparingPlayback>;
