import type { PlaybackItem } from '../playbackItem';
import { getItemPosition } from '../player/itemPosition';
import type { Player } from '../player/Player';

/** Loads the current item again, at the listener's place. It plays only if it was meant to play before. */
export function loadAgain(
  player: Player,
  item: PlaybackItem,
  { autoplay = player.state.wantsToPlay, time = getItemPosition(player.state), withoutCacheSession = false } = {},
): void {
  player.loadItem({ ...item, initialTime: time }, autoplay, player.state.rate, { withoutCacheSession });
}
