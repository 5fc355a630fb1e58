import type { PlaybackItem } from '../playbackItem';
import type { Player } from '../player/Player';

/** One item that gave up. */
export type Failure = {
  item: PlaybackItem;
  error: unknown;
  /** Names the load that failed. */
  epoch: number;
  isStillCurrent: () => boolean;
};

/** Tells, after an `await`, whether the item still plays and nothing else has been chosen. */
export function watchCurrent(player: Player): () => boolean {
  const { current, loadEpoch } = player.state;
  return () => player.state.loadEpoch === loadEpoch && player.state.current?.id === current?.id;
}

/** Null while all is well. */
export function readFailure(player: Player, epoch: number): Failure | null {
  const { current: item, status } = player.state;
  if (!item || status.error === null) return null;
  return { item, epoch, error: status.error, isStillCurrent: watchCurrent(player) };
}
