import type { Clock } from '@/core/clock';
import type { Player } from './Player';
import type { PlayerState } from './playerState';

/**
 * Runs `act` when `getKey` has given the same key for `ms`. Null means that there is nothing to wait for. A new key
 * starts the time again. The same key never runs `act` twice in a row.
 */
export function watchFor(
  player: Player,
  clock: Clock,
  { act, getKey, ms }: { act: () => void; getKey: (state: PlayerState) => string | null; ms: number },
): () => void {
  let waitingFor: string | null = null;
  let cancel = () => {};
  const look = () => {
    const key = getKey(player.state);
    if (key === waitingFor) return;
    cancel();
    waitingFor = key;
    if (key !== null) cancel = clock.after(ms, act);
  };
  const stop = player.subscribe(look);
  return () => {
    cancel();
    stop();
  };
}
