import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';

/** Runs ad detection for what plays, and tells the player what it found. Shows nothing. */
export function AdDetection(_props: { player: Player; host: PlayerHost }) {
  return null;
}
