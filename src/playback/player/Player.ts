import type { PlaybackItem } from '../playbackItem';
import type { PlayerState, PreparingPlayback } from './playerState';

/** The heart of the player: its state and the few operations that move it. Every other part works through this. */
export type Player = {
  /** The newest state, at any moment. Never keep it across an `await`. */
  readonly state: PlayerState;
  /** Listeners hear every change in order, each with the state before it. */
  subscribe: (listener: PlayerListener) => () => void;
  change: (reason: ChangeReason, patch: Partial<Omit<PlayerState, 'status'>>) => void;

  /** Hands an item to its engine. Refused without an address, and with a car connected for what it can't play. */
  loadItem: (item: PlaybackItem, autoplay?: boolean, rate?: number, options?: LoadOptions) => void;
  /** Resolves the address an episode plays from, then loads it. False when something newer won meanwhile. */
  loadEpisode: (item: PlaybackItem, autoplay?: boolean, list?: PlaybackItem[], rate?: number) => Promise<boolean>;
  resolveEpisodePlaybackItem: (item: PlaybackItem) => Promise<PlaybackItem>;
  /** Silences everything; `current` and what is stored stay with the caller. */
  stopEngines: () => void;
  /** The current load comes to nothing: its engine lets go of it, and the status tells the error. */
  failLoad: (error: Error) => void;
  /** Makes every pending load stale: see `watchChoice`. */
  raiseLoadEpoch: () => void;

  pause: () => void;
  resumeEngine: () => void;
  /** While the engine doesn't hold the item yet, the latest wish waits until it does. */
  seekEngine: (time: number) => Promise<void>;
  applyEngineRate: (rate: number) => void;

  /** Shows the item of `owner` as loading until the token is handed back. */
  beginPreparing: (owner: PreparingPlayback['owner'], episode?: Partial<Omit<PreparingPlayback, 'owner'>>) => number;
  endPreparing: (token: number) => void;
  /** What is on its way to the player is not wanted any more. */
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
  /** `current` was set, maybe to the same item again. What was left behind stands in `previous`. */
  | 'switch'
  /** The engines were silenced. */
  | 'stop'
  /** The listener, or somebody in their name, asked for it. */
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
  /** Play the item's own address: its cache session has failed. */
  withoutCacheSession?: boolean;
};
