import type { PlaybackItem } from '../playbackItem';
import type { Player } from '../player/Player';
import { watchLoads } from '../player/watchLoads';

/** One item that gave up. */
export type Failure = {
  item: PlaybackItem;
  error: unknown;
  /** Names the load that failed. */
  epoch: number;
  isOvertaken: () => boolean;
};

/** Null if there is no error. */
export function readFailure(player: Player, epoch: number): Failure | null {
  const { current: item, status } = player.state;
  if (!item || status.error === null) return null;
  return { item, epoch, error: status.error, isOvertaken: watchLoads(player) };
}
