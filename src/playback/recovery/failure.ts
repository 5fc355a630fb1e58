import type { PlaybackItem } from '../playbackItem';
import { getItemPosition } from '../player/itemPosition';
import type { Player } from '../player/Player';

/** One item that gave up, and where the listener was. */
export type Failure = {
  item: PlaybackItem;
  error: unknown;
  /** Of the load that failed. */
  epoch: number;
  /** Seconds. */
  time: number;
  /** Nothing else has been loaded meanwhile. */
  isStillCurrent: () => boolean;
};

/** Null while all is well. */
export function readFailure(player: Player): Failure | null {
  const { current: item, loadEpoch: epoch, status } = player.state;
  if (!item || status.error === null) return null;
  return {
    item,
    epoch,
    error: status.error,
    time: getItemPosition(player.state),
    isStillCurrent: () => player.state.loadEpoch === epoch && player.state.current?.id === item.id,
  };
}
