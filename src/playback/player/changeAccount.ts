import type { Player } from './Player';

/** `userId` is signed in, or null. What the previous account played is stopped and forgotten. */
export function changeAccount(player: Player, userId: string | null): void {
  const { clipReview, current, itemScope, parkedEpisode } = player.state;
  const { initialized, userId: before } = player.state.account;
  if (initialized && userId === before) return;
  const account = { initialized: true, userId };
  if (before !== null) player.beginChoice(); // ends what is on its way for that account
  // An item that was started while signed out goes on after the sign-in.
  const belongsToAnother = itemScope !== null && itemScope !== userId;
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
