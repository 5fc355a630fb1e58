import type { EpisodeQueue, EpisodeQueueItem } from '@/core/client/records/queue';
import { createPromiseChain } from '@/core/database/promiseChain';
import { ScopeEndedError } from '@/core/scope';
import { getLocalPreference, setLocalPreference } from '@/core/preferences/localPreferences';
import {
  addQueueItem,
  addQueueItems,
  advanceQueueItems,
  EPISODE_QUEUE_CAPACITY,
  moveQueueItem,
  parseStoredEpisodeQueue,
  type QueueAddResult,
} from '../episodeQueue';
import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import type { QueueEdit, QueueKeeper } from './QueueKeeper';

/** The queue of an account whose queue sync is off. */
export function createDeviceQueue(player: Player, { clock, database, getAccount }: PlayerHost): QueueKeeper {
  const chain = createPromiseChain();
  /** Edits run one after another, because each changes the stored list. They end with their account. */
  const inOrder = <Result>(edit: () => Promise<Result>): Promise<Result> => {
    const account = getAccount();
    return chain(async () => {
      if (account.isOver()) throw new ScopeEndedError();
      return edit();
    });
  };
  const getList = () => player.state.queueSource.localQueue.list;

  const publish = (localQueue: EpisodeQueue) =>
    player.change('queue', { queueSource: { ...player.state.queueSource, localQueue, error: false } });

  async function saveLocalQueue(list: EpisodeQueueItem[]): Promise<void> {
    const { userId } = player.state.account;
    if (userId === null) throw new Error('Sign in before updating episode queue');
    const queue = { list, version: clock.now() };
    await getAccount().wait(setLocalPreference(database, userId, 'episode-queue-v1', queue));
    publish(queue);
  }

  async function saveAdded(added: QueueAddResult): Promise<QueueEdit> {
    if (added.status === 'overflow') return { status: 'overflow', overflowCount: added.overflowCount };
    await saveLocalQueue(added.items);
    return { status: 'success' };
  }

  const learn = (seq: number, news: Partial<EpisodeQueueItem>) =>
    inOrder(async () => {
      if (!getList().some((entry) => entry.seq === seq)) return;
      await saveLocalQueue(getList().map((entry) => (entry.seq === seq ? { ...entry, ...news } : entry)));
    });

  return {
    add: ({ action, localItem, overflowStrategy, time }) =>
      inOrder(async () => {
        if (!localItem) throw new Error('This episode is unavailable for the local queue');
        const entry = { ...localItem, time: Math.max(0, time), ut: clock.now() };
        return saveAdded(addQueueItem(getList(), entry, action, overflowStrategy));
      }),
    addCollection: ({ localItems, overflowStrategy }) =>
      inOrder(async () => {
        if (localItems.length === 0) throw new Error('This collection has no locally playable episodes');
        return saveAdded(addQueueItems(getList(), localItems, 'playNext', overflowStrategy));
      }),
    move: (seq, targetIndex) =>
      inOrder(async () => {
        const moved = moveQueueItem(getList(), seq, targetIndex);
        if (moved !== getList()) await saveLocalQueue(moved);
      }),
    remove: (seq) => inOrder(() => saveLocalQueue(getList().filter((entry) => entry.seq !== seq))),
    replace: (items) =>
      inOrder(() =>
        saveLocalQueue(
          items.slice(0, EPISODE_QUEUE_CAPACITY).map((entry) => ({
            ...entry,
            completed: false,
            time: entry.completed ? 0 : entry.time,
            ut: clock.now(),
          })),
        ),
      ),
    clear: () => inOrder(() => saveLocalQueue([])),
    advance: (playedSeqs) =>
      inOrder(async () => {
        await saveLocalQueue(advanceQueueItems(getList(), playedSeqs));
        return getList();
      }),
    refresh: () =>
      inOrder(async () => {
        const { userId } = player.state.account;
        if (userId === null) return;
        const stored = await getAccount().wait(getLocalPreference(database, userId, 'episode-queue-v1'));
        publish(parseStoredEpisodeQueue(stored) ?? { list: [], version: clock.now() });
      }),
    learnTime: (seq, time) => learn(seq, { time }),
    learnLink: (seq, link) => learn(seq, { link }),
  };
}
