import type { PlaybackItem } from '../playbackItem';
import type { PlayerChoice } from '../player/choices';
import { getItemPosition } from '../player/itemPosition';
import type { Player } from '../player/Player';

/** Loads the current item again, at the listener's place. It plays only if it was meant to play before. */
export function loadAgain(
  player: Player,
  choice: PlayerChoice,
  item: PlaybackItem,
  { autoplay = player.state.wantsToPlay, time = getItemPosition(player.state), withoutCacheSession = false } = {},
): void {
  const { rate } = player.state;
  player.loadItem(choice, { ...item, initialTime: time }, { autoplay, rate, withoutCacheSession });
}
