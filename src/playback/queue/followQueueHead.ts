import { toLocalQueueItem } from '../episodeQueue';
import { keepTrying } from '../keepTrying';
import { isOnlineEpisode } from '../playbackItem';
import { getItemPosition } from '../player/itemPosition';
import type { Player, PlayerChange } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import type { PlayerState } from '../player/playerState';
import type { QueueEdits } from './queueEdits';
import type { QueueSource } from './queueSource';
import { getEffectiveHead, getEffectiveQueue, getQueueItems, isQueueSynced } from './queueView';

/**
 * Keeps the current online episode and the queue's head the same. An episode that should play becomes the head. A
 * paused player loads the head.
 */
export function followQueueHead(
  player: Player,
  host: PlayerHost,
  { edits, source }: { edits: QueueEdits; source: QueueSource },
): () => void {
  /** Queue and episode at the last action. The same action isn't repeated until one of them changes. */
  let handled = '';
  /** The episode that was started and isn't the head yet. It stays in the player even if it is paused. */
  let wantedSeq: number | null = null;
  /** The episode that is on its way to the head. The service may put it there after the listener has chosen another. */
  let movingSeq: number | null = null;

  const makeHead = keepTrying(host, 'queue: put the playing episode first', async () => {
    const { state } = player;
    const { current } = state;
    const queue = getEffectiveQueue(state);
    if (!queue || !isOnlineEpisode(current) || current.episodeSeq !== wantedSeq || wantedSeq === null) return;
    const seq = wantedSeq;
    const keeper = source.getKeeper();
    movingSeq = seq;
    try {
      if (queue.list.some((entry) => entry.seq === seq)) return await keeper.move(seq, 0);
      const time = Math.max(0, getItemPosition(state));
      const localItem = toLocalQueueItem({ ...current, initialTime: time });
      await keeper.add({ seq, time, action: 'playNow', overflowStrategy: 'dropTail', localItem });
    } finally {
      movingSeq = null;
    }
  });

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
      if (queue.list.length > 0 && restoredScope === account.userId && isNew(state)) void edits.loadHead();
      return;
    }
    if (!isOnlineEpisode(current) || current.episodeSeq === null) return;
    if (getEffectiveHead(state)?.seq === current.episodeSeq) {
      handled = '';
      if (movingSeq === null || movingSeq === current.episodeSeq) wantedSeq = null;
      const items = getQueueItems(queue);
      if (playList.items !== items || playList.index !== 0) player.change('queue', { playList: { items, index: 0 } });
      return;
    }
    if (!isNew(state)) return;
    if (state.wantsToPlay) wantedSeq = current.episodeSeq;
    if (wantedSeq === current.episodeSeq) void makeHead.run();
    else void edits.loadHead();
  }

  const stops = [
    makeHead.start(),
    // A car refuses videos. Without it, the head may be loaded.
    host.car.subscribe(() => {
      handled = '';
      reconcileQueueHead();
    }),
    player.subscribe((change) => {
      const { previous, reason, state } = change;
      const isAskedFor = state.wantsToPlay && (reason === 'switch' || !previous.wantsToPlay);
      if (isAskedFor) {
        handled = '';
        wantedSeq = state.current?.episodeSeq ?? null;
      }
      if (hasBearing(change)) reconcileQueueHead();
    }),
  ];
  return () => stops.forEach((stop) => stop());
}

/** Queue or player are changing. The head is checked again when they are done. */
const isMoving = ({ clipReviewBusy, preparing, queueEditing }: PlayerState): boolean =>
  clipReviewBusy || preparing !== null || queueEditing;

/** False for mere progress of time. */
const hasBearing = ({ reason, state, previous }: PlayerChange): boolean =>
  reason !== 'engine' || state.wantsToPlay !== previous.wantsToPlay;
