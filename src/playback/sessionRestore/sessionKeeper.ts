import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';

export type SessionKeeper = {
  /** Stores where the current item is. */
  savePlaybackState: (position?: number) => Promise<void>;
  /** Forgets what an account played last. */
  clearPlaybackSession: (userId: string) => Promise<void>;
  start: () => () => void;
};

export function createSessionKeeper(_player: Player, _host: PlayerHost): SessionKeeper {
  return { savePlaybackState: async () => {}, clearPlaybackSession: async () => {}, start: () => () => {} };
}
