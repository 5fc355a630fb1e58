import type { Player } from './Player';
import type { PlayerState } from './playerState';

/** Another account, or none: what was played under the one before falls silent and is forgotten. */
export function changeAccount(player: Player, account: PlayerState['account']): void {
  const { clipReview, current, itemScope, parkedEpisode } = player.state;
  const { userId: before } = player.state.account;
  if (account.userId === before) {
    player.change('account', { account });
    return;
  }
  if (before !== null) player.raiseLoadEpoch(); // what is still on its way was meant for that account
  // What was started while signed out goes on for whoever signs in.
  const belongsToAnother = itemScope !== null && itemScope !== account.userId;
  const holdsLeftovers = current === null && (clipReview !== null || parkedEpisode !== null);
  if (!belongsToAnother && !holdsLeftovers) {
    player.change('account', { account });
    return;
  }
  player.stopEngines();
  player.change('account', {
    account,
    current: null,
    itemScope: null,
    pendingSeek: null,
    parkedEpisode: null,
    playList: { items: [], index: -1 },
    clipReview: null,
    clipReviewMetadata: [],
    clipReviewError: null,
  });
}
