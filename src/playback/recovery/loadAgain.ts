import type { PlaybackItem } from '../playbackItem';
import { getItemPosition } from '../player/itemPosition';
import type { Player } from '../player/Player';

/**
 * Loads the current item from another address, where the listener is by now, and goes on as the failed load was meant
 * to: what was paused, or only restored, stays silent.
 */
export function loadAgain(
  player: Player,
  item: PlaybackItem,
  { autoplay = player.state.wantsToPlay, time = getItemPosition(player.state), withoutCacheSession = false } = {},
): void {
  player.loadItem({ ...item, initialTime: time }, autoplay, player.state.rate, { withoutCacheSession });
}
