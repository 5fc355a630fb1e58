import { QueryObserver } from '@tanstack/react-query';
import type { QueueOverflow } from '@/core/client/paths/queue';
import { getQueryKey } from '@/core/client/queryKeys';
import type { EpisodeQueue } from '@/core/client/records/queue';
import { refusedAs } from '@/core/client/refusal';
import { moveQueueItem } from '../episodeQueue';
import type { Places } from '../places/createPlaces';
import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import type { QueueEdit, QueueKeeper } from './QueueKeeper';
import { getEffectiveQueue } from './queueView';

export type ServiceQueue = QueueKeeper & {
  /** Rejects when the queue can't be read. */
  read: () => Promise<unknown>;
  /** Keeps the player's copy of the queue up to date while `isWanted` says so. */
  follow: (isWanted: () => boolean) => () => void;
};

/** The queue that an account's devices share. Every edit is sent as what it changes, and the result is read again. */
export function createServiceQueue(
  player: Player,
  { apiClient, clock, queryClient }: PlayerHost,
  places: Places,
): ServiceQueue {
  const query = {
    queryKey: getQueryKey('/api/user/playlist'),
    queryFn: async ({ signal }: { signal: AbortSignal }): Promise<EpisodeQueue> => {
      await places.whenRead();
      const readAt = clock.now();
      const { data } = await apiClient.GET('/api/user/playlist', { signal });
      for (const { id, ...known } of data.list) {
        // 0 can also mean that the service hides the place of a completed episode, which is being heard again.
        if (!known.completed || known.time > 0) places.learn(id, { ...known, readAt });
      }
      const list = data.list.map((entry) => ({ ...entry, time: places.getEpisodePlace(entry.id, entry) }));
      return { ...data, list };
    },
  };
  const getQueue = () => getEffectiveQueue(player.state);
  const getList = () => getQueue()?.list ?? [];
  const getVersion = () => getQueue()?.version ?? clock.now();
  const update = <Reply>(call: Promise<Reply>) => call.catch(refusedAs('Could not update episode queue'));

  function publish(data: EpisodeQueue | null, failed = false): void {
    const { serverQueue } = player.state;
    if (serverQueue.data !== data || serverQueue.failed !== failed) {
      player.change('queue', { serverQueue: { data, failed } });
    }
  }

  async function readAgain(): Promise<EpisodeQueue> {
    const { account } = player.state;
    await queryClient.cancelQueries({ queryKey: query.queryKey }); // it may have begun before the edit
    const queue = await queryClient.fetchQuery({ ...query, staleTime: 0, retry: false });
    if (player.state.account === account) publish(queue); // `follow` would hear of it a moment later
    return queue;
  }

  async function readAdded({ overflow, overflowCount = 1 }: QueueOverflow): Promise<QueueEdit> {
    if (overflow) return { status: 'overflow', overflowCount };
    // The episodes are in the queue, even where it can't be read now.
    const queue = await readAgain().catch(getQueue);
    return { status: 'success', list: queue?.list ?? [] };
  }

  return {
    async add({ action, overflowStrategy, seq, time }) {
      const body = { action, item: { seq, time: Math.max(0, time) }, overflowStrategy, version: getVersion() };
      return readAdded((await update(apiClient.POST('/api/user/playlist/items', { body }))).data);
    },
    async addCollection({ overflowStrategy, seqs }) {
      const body = { action: 'playNext', items: seqs, overflowStrategy, version: getVersion() } as const;
      return readAdded((await update(apiClient.POST('/api/user/playlist/collection', { body }))).data);
    },
    async move(seq, targetIndex) {
      const moved = moveQueueItem(getList(), seq, targetIndex);
      if (moved === getList()) return;
      const order = { location: Math.max(0, targetIndex), seq };
      const body = { items: moved.map((entry) => entry.seq), order, version: getVersion() };
      await update(apiClient.PUT('/api/user/playlist/items', { body }));
      await readAgain();
    },
    async remove(seq) {
      const query = { seq, version: getVersion() };
      await update(apiClient.DELETE('/api/user/playlist/items', { params: { query } }));
      return (await readAgain()).list;
    },
    async replace(items) {
      const body = { items: items.map((entry) => entry.seq), version: clock.now() };
      await update(apiClient.PUT('/api/user/playlist', { body }));
      return (await readAgain()).list;
    },
    async clear() {
      await update(apiClient.DELETE('/api/user/playlist'));
      queryClient.setQueryData(query.queryKey, { list: [], version: clock.now() });
      readAgain().catch(() => {});
    },
    async advance(playedSeqs) {
      const body = { playedSeqs, version: getVersion() };
      await update(apiClient.POST('/api/user/playlist/advance', { body }));
      return (await readAgain()).list;
    },
    read: readAgain,
    // A failure stands in the player's state.
    refresh: async () => void (await readAgain().catch(() => {})),
    async learnTime(seq, time) {
      queryClient.setQueryData<EpisodeQueue>(
        query.queryKey,
        (queue) =>
          queue && { ...queue, list: queue.list.map((entry) => (entry.seq === seq ? { ...entry, time } : entry)) },
        { updatedAt: queryClient.getQueryState(query.queryKey)?.dataUpdatedAt }, // it is no newer than it was
      );
    },
    learnLink: async () => void (await readAgain()),

    follow(isWanted) {
      const getOptions = () => ({ ...query, enabled: isWanted() });
      const observer = new QueryObserver(queryClient, getOptions());
      const stopReading = observer.subscribe(({ data = null, fetchStatus, isError }) => {
        // Without network a read can also stand still, with neither data nor error.
        if (isWanted()) publish(data, isError || (fetchStatus === 'paused' && data === null));
      });
      const stopListening = player.subscribe(({ state, previous }) => {
        if (state.account !== previous.account) publish(null);
        if (isWanted() !== observer.options.enabled) observer.setOptions(getOptions());
      });
      return () => {
        stopReading();
        stopListening();
      };
    },
  };
}
