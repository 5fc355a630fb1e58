import { noteFailure } from '@/core/noteFailure';
import { isOnlineEpisode } from '../playbackItem';
import type { Player } from '../player/Player';
import type { SessionKeeper } from '../sessionRestore/sessionKeeper';

/** Takes the online episode out of the player: the queue that it came from is empty, or could not go on. */
export function stopOnlineEpisode(player: Player, session: SessionKeeper): void {
  const { account, current, itemScope, parkedEpisode } = player.state;
  const parked = parkedEpisode?.item.offline ? parkedEpisode : null;
  if (isOnlineEpisode(current)) {
    // In this order: once the engines are silent, nobody knows any more how far the episode was heard.
    player.change('switch', {
      current: null,
      itemScope: null,
      parkedEpisode: parked,
      playList: { items: [], index: -1 },
    });
    player.stopEngines();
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
