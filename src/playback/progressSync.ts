import type { Player } from './player/Player';
import type { PlayerHost } from './player/PlayerHost';

export type ProgressReports = {
  /** Sends where the listener is, if that isn't known yet. */
  flushProgress: (time?: number) => Promise<void>;
  start: () => () => void;
};

export function createProgressReports(_player: Player, _host: PlayerHost): ProgressReports {
  return { flushProgress: async () => {}, start: () => () => {} };
}
