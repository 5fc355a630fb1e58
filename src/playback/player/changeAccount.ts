import type { Player } from './Player';
import type { PlayerState } from './playerState';

/** When the account changes, what the previous account played is stopped and forgotten. */
export function changeAccount(player: Player, account: PlayerState['account']): void {
  const { clipReview, current, itemScope, parkedEpisode } = player.state;
  const { userId: before } = player.state.account;
  if (account.userId === before) {
    player.change('account', { account });
    return;
  }
  if (before !== null) player.beginChoice(); // ends what is on its way for that account
  // An item that was started while signed out goes on after the sign-in.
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
