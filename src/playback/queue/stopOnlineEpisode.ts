import { noteFailure } from '@/core/noteFailure';
import { isOnlineEpisode } from '../playbackItem';
import type { Player } from '../player/Player';
import type { SessionKeeper } from '../sessionRestore/sessionKeeper';

/** Removes the online episode from the player, because the queue is empty or its next episode can't be loaded. */
export function stopOnlineEpisode(player: Player, session: SessionKeeper): void {
  const { account, current, itemScope, parkedEpisode } = player.state;
  const parked = parkedEpisode?.item.offline ? parkedEpisode : null;
  if (isOnlineEpisode(current)) {
    // The switch comes first: it still knows the episode's place. After the stop, the place is lost.
    player.change('switch', {
      current: null,
      itemScope: null,
      parkedEpisode: parked,
      playList: { items: [], index: -1 },
    });
    player.stopEngines();
    player.beginFollowUp(); // ends what the app was still looking up for this episode
    forget(itemScope);
    return;
  }
  player.change('queue', { parkedEpisode: parked });
  if (!current?.offline && !parked) forget(account.userId);

  function forget(userId: string | null): void {
    if (userId !== null)
      session.clearPlaybackSession(userId).catch((error) => noteFailure('player: forget the last session', error));
  }
}
