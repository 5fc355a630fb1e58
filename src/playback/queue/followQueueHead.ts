import { toLocalQueueItem } from '../episodeQueue';
import { isOnlineEpisode } from '../playbackItem';
import { getItemPosition } from '../player/itemPosition';
import type { Player, PlayerChange } from '../player/Player';
import type { PlayerState } from '../player/playerState';
import type { QueueEdits } from './queueEdits';
import { getEffectiveHead, getEffectiveQueue, getQueueItems, isQueueSynced } from './queueView';

/**
 * Keeps the current online episode and the queue's head the same. An episode that somebody wants to hear becomes the
 * head, so that the queue never interrupts it; a player that rests follows the head.
 */
export function followQueueHead(player: Player, edits: QueueEdits): () => void {
  /**
   * Queue and episode as they were acted on last. What didn't help once is not repeated; above all, an episode that
   * could not become the head, for want of a network, stays in the player when it is paused.
   */
  let handled = '';

  function isNew(state: PlayerState): boolean {
    const key = [
      state.account.userId,
      isQueueSynced(state),
      getEffectiveQueue(state)?.version,
      getEffectiveHead(state)?.seq ?? 'empty',
      state.current?.episodeSeq ?? 'none',
    ].join(':');
    if (key === handled) return false;
    handled = key;
    return true;
  }

  function reconcileQueueHead(): void {
    const { state } = player;
    const { account, current, playList, restoredScope } = state;
    const queue = getEffectiveQueue(state);
    if (!queue || isMoving(state)) return;
    if (current === null) {
      if (queue.list.length > 0 && restoredScope === account.userId && isNew(state)) void edits.loadHead(queue.list);
      return;
    }
    if (!isOnlineEpisode(current) || current.episodeSeq === null) return;
    const { episodeSeq: seq } = current;
    if (getEffectiveHead(state)?.seq === seq) {
      handled = '';
      const items = getQueueItems(queue);
      if (playList.items !== items || playList.index !== 0) player.change('queue', { playList: { items, index: 0 } });
      return;
    }
    if (!isNew(state)) return;
    if (state.wantsToPlay) makeHead(seq).catch(() => {});
    else void edits.loadHead(queue.list);
  }

  async function makeHead(seq: number): Promise<void> {
    const { state } = player;
    const isQueued = getEffectiveQueue(state)?.list.some((entry) => entry.seq === seq);
    if (isQueued) return edits.move(seq, 0);
    const time = Math.max(0, getItemPosition(state));
    const localItem = toLocalQueueItem({ ...state.current!, initialTime: time });
    await edits.add({ seq, time, action: 'playNow', overflowStrategy: 'dropTail', localItem });
  }

  return player.subscribe((change) => {
    if (change.state.wantsToPlay && !change.previous.wantsToPlay) handled = '';
    if (hasBearing(change)) reconcileQueueHead();
  });
}

/** Queue or player are on their way to something new, which settles the matter or is looked at when it is there. */
const isMoving = ({ clipReviewBusy, preparing, queueEditing, queuePlaybackRequest }: PlayerState): boolean =>
  clipReviewBusy || preparing !== null || queueEditing || queuePlaybackRequest !== null;

/** Leaves out the ticks of the running player. */
const hasBearing = ({ reason, state, previous }: PlayerChange): boolean =>
  reason !== 'engine' || state.wantsToPlay !== previous.wantsToPlay;
