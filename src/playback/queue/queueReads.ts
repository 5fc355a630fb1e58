import { replaceEqualDeep } from '@tanstack/react-query';
import { answerWithin } from '@/core/answerWithin';
import type { EpisodeQueue, EpisodeQueueItem } from '@/core/client/records/queue';
import { keepTrying } from '../keepTrying';
import type { Places } from '../places/createPlaces';
import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';

/** If the service doesn't answer in this time, the read has failed and is repeated. */
const READ_LIMIT_MS = 35_000;

export type ApplyEdit = (list: EpisodeQueueItem[]) => EpisodeQueueItem[];

/** The player's copy of the service's queue. It is changed by reads and by accepted edits; the latest counts. */
export function createQueueReads(player: Player, host: PlayerHost, places: Places) {
  const { apiClient, clock, getAccount } = host;
  let lastTurn = 0;
  /** What the copy comes from. */
  let shown: { turn: number; by: 'read' | 'edit' } = { turn: 0, by: 'read' };
  let isFollowed = false;

  const show = (data: EpisodeQueue | null, { failed = false } = {}) =>
    player.change('queue', { serverQueue: { data, failed } });

  /** Where this device knows a newer place, that one is used. `since`: see `places.learn`. */
  async function fetchQueue(since?: number): Promise<EpisodeQueue> {
    await places.whenRead();
    const readAt = places.now();
    const { data } = await answerWithin(clock, READ_LIMIT_MS, (signal) =>
      apiClient.GET('/api/user/playlist', { signal }),
    );
    for (const { id, ...known } of data.list) {
      // For completed episodes the service may send 0. That must not replace the place of an episode that is heard
      // again.
      if (!known.completed || known.time > 0) places.learn(id, { ...known, readAt }, since);
    }
    const list = data.list.map((entry) => ({ ...entry, time: places.getEpisodePlace(entry.id, entry) }));
    return { ...data, list };
  }

  async function read(since?: number): Promise<EpisodeQueue> {
    const account = getAccount();
    const turn = ++lastTurn;
    const isOutdated = () => account.isOver() || turn < shown.turn;
    try {
      const queue = await fetchQueue(since);
      if (isOutdated()) return queue;
      shown = { turn, by: 'read' };
      show(replaceEqualDeep(player.state.serverQueue.data, queue));
      return queue;
    } catch (error) {
      const { data } = player.state.serverQueue;
      // The service has accepted what an edit shows, so there is nothing to tell.
      if (!isOutdated()) show(data, { failed: data === null || shown.by === 'read' });
      reading.tryLater();
      throw error;
    }
  }

  const reading = keepTrying(host, 'queue: read', async () => {
    if (!isFollowed) return;
    await places.whenRead();
    const since = places.now();
    const isPlaceOpen = !player.state.wantsToPlay && places.hasUnsent();
    await read();
    if (!isPlaceOpen) return;
    // Another device may have gone on. Only when the service has the places from here can it tell the newest.
    await places.send();
    await read(since);
  });

  return {
    read: () => read(),

    /** Shows an edit that the service has accepted. Reads that began before it are out of date. */
    accept(apply: ApplyEdit): void {
      const { data } = player.state.serverQueue;
      shown = { turn: ++lastTurn, by: 'edit' };
      if (data) show({ ...data, list: apply(data.list) });
    },

    /** Reads the queue now. `serverQueue.failed` then tells a failure, also after an edit. */
    async refresh(): Promise<void> {
      shown.by = 'read';
      await read().catch(() => {});
    },

    async learnTime(seq: number, time: number): Promise<void> {
      const { data, failed } = player.state.serverQueue;
      if (!data?.list.some((entry) => entry.seq === seq && entry.time !== time)) return;
      show({ ...data, list: data.list.map((entry) => (entry.seq === seq ? { ...entry, time } : entry)) }, { failed });
    },

    /** Keeps the copy up to date while `isWanted` says so. */
    follow(isWanted: () => boolean): () => void {
      const stops = [
        reading.start(),
        player.subscribe(({ state, previous }) => {
          if (state.account !== previous.account) show(null);
          const wasFollowed = isFollowed;
          isFollowed = isWanted();
          if (isFollowed && (!wasFollowed || state.account !== previous.account)) void reading.run();
        }),
      ];
      return () => {
        isFollowed = false;
        stops.forEach((stop) => stop());
      };
    },
  };
}
