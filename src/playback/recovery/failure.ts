import type { PlaybackItem } from '../playbackItem';
import type { PlayerChoice } from '../player/choices';

/** One item that gave up. */
export type Failure = {
  item: PlaybackItem;
  error: unknown;
  /** Names the load that failed. */
  epoch: number;
  /** For the load that repairs it. */
  choice: PlayerChoice;
};
