import type { EpisodeQueue, EpisodeQueueItem } from '@/core/client/records/queue';
import { getQueueHead, moveQueueItem, toQueuePlaybackItems } from '../episodeQueue';
import { isOnlineEpisode, type PlaybackItem } from '../playbackItem';
import type { PlayerState } from '../player/playerState';

// What the rest of the app reads of the queue. All of it is computed from the player's state.

/** The account's settings of the queue have been read. */
export function isQueueReady({ account: { userId }, queueSource }: PlayerState): boolean {
  return userId !== null && queueSource.scope === userId;
}

export function isQueueSynced(state: PlayerState): boolean {
  return !isQueueReady(state) || state.queueSource.enabled;
}

/** The queue in use: the service's, or the one of this device. Null while signed out or not read yet. */
export function getEffectiveQueue(state: PlayerState): EpisodeQueue | null {
  if (!isQueueReady(state)) return null;
  const queue = state.queueSource.enabled ? state.serverQueue.data : state.queueSource.localQueue;
  return queue && withoutPlayed(queue, state.playedSeqs);
}

const queuesWithoutPlayed = new WeakMap<EpisodeQueue, { playedSeqs: readonly number[]; queue: EpisodeQueue }>();

/** Hides finished episodes that the service has not removed yet. Gives the same object for the same queue. */
function withoutPlayed(queue: EpisodeQueue, playedSeqs: readonly number[]): EpisodeQueue {
  if (playedSeqs.length === 0) return queue;
  const known = queuesWithoutPlayed.get(queue);
  if (known?.playedSeqs === playedSeqs) return known.queue;
  const list = queue.list.filter(({ seq }) => !playedSeqs.includes(seq));
  const shorter = list.length < queue.list.length ? { ...queue, list } : queue;
  queuesWithoutPlayed.set(queue, { playedSeqs, queue: shorter });
  return shorter;
}

/** The episode that plays, or that stands ready. */
export const getEffectiveHead = (state: PlayerState): EpisodeQueueItem | null =>
  getQueueHead(getEffectiveQueue(state)?.list ?? []);

const itemsOfQueues = new WeakMap<EpisodeQueue, PlaybackItem[]>();

/** The same list for the same queue, so that it can be compared. */
export function getQueueItems(queue: EpisodeQueue): PlaybackItem[] {
  let items = itemsOfQueues.get(queue);
  if (!items) itemsOfQueues.set(queue, (items = toQueuePlaybackItems(queue.list)));
  return items;
}

/** The list for "next" and "previous". For an online episode this is the queue, with that episode first. */
export function getPlayListView(state: PlayerState): { items: PlaybackItem[]; index: number } {
  const { current, playList } = state;
  const queue = getEffectiveQueue(state);
  if (!queue || !isOnlineEpisode(current)) return playList;
  const items = getQueueItems(queue);
  if (items[0]?.episodeSeq === current.episodeSeq) return { items, index: 0 };
  return { items: [current, ...items.filter(({ episodeSeq }) => episodeSeq !== current.episodeSeq)], index: 0 };
}

/** The queue as screens show it. The playing episode comes first, even if the service has not moved it yet. */
export function getShownQueue(state: PlayerState): EpisodeQueueItem[] {
  const list = getEffectiveQueue(state)?.list ?? NO_ENTRIES;
  const seq = isOnlineEpisode(state.current) ? state.current.episodeSeq : null;
  if (seq === null || list[0]?.seq === seq) return list;
  let shown = listsWithHead.get(list);
  if (shown?.seq !== seq) listsWithHead.set(list, (shown = { seq, list: moveQueueItem(list, seq, 0) }));
  return shown.list;
}

const NO_ENTRIES: EpisodeQueueItem[] = [];
const listsWithHead = new WeakMap<EpisodeQueueItem[], { seq: number; list: EpisodeQueueItem[] }>();

export function getQueueFlags(state: PlayerState) {
  const { account, queueEditing, queueSource, serverQueue } = state;
  const isSignedIn = account.userId !== null;
  const isReady = isQueueReady(state);
  const isSynced = isQueueSynced(state);
  const queueError = isReady && (queueSource.error || (isSynced && serverQueue.failed));
  return {
    queueBusy: queueEditing,
    queueError,
    /** The queue has never been read. Otherwise the last one stays in sight, also if it is empty. */
    queueUnknown: queueError && getEffectiveQueue(state) === null,
    // After a failed read nothing is loading. So a download is restored without network, too.
    queueLoading: isSignedIn && (!isReady || (isSynced && !serverQueue.data && !serverQueue.failed)),
    queueSyncEnabled: isSynced,
    queueSyncLoading: isSignedIn && !isReady,
  };
}
