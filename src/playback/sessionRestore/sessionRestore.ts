import type { ClipReviewControl } from '../clipReview/clipReviewControl';
import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import type { SessionKeeper } from './sessionKeeper';

type Parts = { clipReview: ClipReviewControl; session: SessionKeeper };

/** Brings back, paused, what an account played last. */
export function createSessionRestore(player: Player, _host: PlayerHost, _parts: Parts) {
  return {
    start: () =>
      player.subscribe(({ state }) => {
        const { initialized, userId } = state.account;
        if (initialized && state.restoredScope !== userId) player.change('restore', { restoredScope: userId });
      }),
  };
}
