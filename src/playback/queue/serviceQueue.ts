import { replaceEqualDeep } from '@tanstack/react-query';
import type { QueueOverflow } from '@/core/client/paths/queue';
import type { EpisodeQueue, EpisodeQueueItem } from '@/core/client/records/queue';
import type { ServiceClient } from '@/core/client/typedClient';
import { sendOnce } from '@/core/client/lostAnswers';
import { refusedAs } from '@/core/client/refusal';
import { withSignal } from '@/core/client/withSignal';
import { noteFailure } from '@/core/noteFailure';
import { i18n } from '@/locales/i18n';
import { addQueueItem, addQueueItems, advanceQueueItems, moveQueueItem } from '../episodeQueue';
import { keepTrying } from '../keepTrying';
import type { Places } from '../places/createPlaces';
import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import { answerWithin } from '@/core/answerWithin';
import type { QueueEdit, QueueKeeper } from './QueueKeeper';
import { getEffectiveQueue, getShownQueue } from './queueView';

/** If the service doesn't answer in this time, the read has failed and is repeated. */
const READ_LIMIT_MS = 35_000;
/** An edit without an answer has failed after this time. */
const EDIT_LIMIT_MS = 20_000;
/** An edit names the queue's version. It waits no longer than this until that has been read. */
const VERSION_LIMIT_MS = 3000;

type Edit<Reply> = (service: ServiceClient, version: number) => Promise<Reply>;
/** Does the same to a list. */
type ApplyEdit = (list: EpisodeQueueItem[]) => EpisodeQueueItem[];
type ServiceQueue = QueueKeeper & {
  /** Keeps the player's copy of the queue up to date while `isWanted` says so. */
  follow: (isWanted: () => boolean) => () => void;
};

/** The queue that all devices of an account share. Each edit sends only what changes, then reads the queue again. */
export function createServiceQueue(player: Player, host: PlayerHost, places: Places): ServiceQueue {
  const { apiClient, clock, getAccount } = host;
  let lastTurn = 0;
  let shownTurn = 0;
  let isFollowed = false;
  /** The service has accepted the shown queue. If it can't be read again, only a listener who refreshes it is told. */
  let isAccepted = false;
  /** The read that follows the last edit. */
  let versionRead: Promise<unknown> = Promise.resolve();
  const getQueue = () => getEffectiveQueue(player.state);

  async function request<Reply>(edit: Edit<Reply>): Promise<Reply> {
    await getAccount().wait(versionRead);
    const version = getQueue()?.version ?? clock.now();
    return answerWithin(clock, EDIT_LIMIT_MS, (signal) => edit(withSignal(apiClient, signal), version));
  }

  const show = (data: EpisodeQueue | null, { failed = false } = {}) =>
    player.change('queue', { serverQueue: { data, failed } });

  /** Reads the queue. Where this device knows a newer place, that one is used. */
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

  /** `since`: see `places.learn`. */
  async function read(since?: number): Promise<EpisodeQueue> {
    const account = getAccount();
    const turn = ++lastTurn;
    const isOutdated = () => account.isOver() || turn < shownTurn;
    try {
      const queue = await fetchQueue(since);
      if (isOutdated()) return queue;
      shownTurn = turn;
      isAccepted = false;
      show(replaceEqualDeep(player.state.serverQueue.data, queue));
      return queue;
    } catch (error) {
      const { data } = player.state.serverQueue;
      if (!isOutdated()) show(data, { failed: data === null || !isAccepted });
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

  /**
   * To be called when the service has accepted an edit: it is done then, even if the queue can't be read again. `apply`
   * does the same to the shown queue.
   */
  function settle(apply: ApplyEdit, beforeRead?: Promise<unknown>): void {
    const { data } = player.state.serverQueue;
    shownTurn = ++lastTurn; // a read that began before the edit is out of date
    if (data) show({ ...data, list: apply(data.list) });
    isAccepted = true;
    const readAgain = async () => {
      await beforeRead;
      await read();
    };
    versionRead = answerWithin(clock, VERSION_LIMIT_MS, readAgain).catch((error) =>
      noteFailure('queue: read after an edit', error),
    );
  }

  /**
   * Sends an edit. If the answer is lost, the service's queue is read: the edit has arrived if the `added` episodes are
   * there, and `apply` changes nothing. Gives null then.
   */
  const send = <Reply>(edit: Edit<Reply>, apply: ApplyEdit, added: number[] = []): Promise<Reply | null> =>
    sendOnce<Reply | null>(
      () => request(edit),
      async () => {
        const { list } = await read();
        const hasAdded = added.every((seq) => list.some((entry) => entry.seq === seq));
        return hasAdded && getOrder(apply(list)) === getOrder(list) ? null : undefined;
      },
    ).catch(refusedAs(i18n.t('queue.refused')));

  async function change(apply: ApplyEdit, edit: Edit<unknown>): Promise<void> {
    await send(edit, apply);
    settle(apply);
  }

  async function refresh(): Promise<void> {
    isAccepted = false;
    await read().catch(() => {}); // `serverQueue.failed` tells a failure
  }

  return {
    async add({ action, localItem, overflowStrategy, seq, time }) {
      const item = { seq, time: Math.max(0, time) };
      const add: ApplyEdit = (list) =>
        localItem ? addQueueItem(list, localItem, action, overflowStrategy).items : list;
      const reply = await send(
        (service, version) =>
          service.POST('/api/user/playlist/items', { body: { action, item, overflowStrategy, version } }),
        add,
        [seq],
      );
      if (reply?.data.overflow) return toOverflow(reply.data);
      settle(add, places.sendAgain(seq, time));
      if (!localItem) await versionRead; // only the service knows the entry
      return { status: 'success' };
    },
    async addCollection({ localItems, overflowStrategy, seqs: items }) {
      const add: ApplyEdit = (list) => addQueueItems(list, localItems, 'playNext', overflowStrategy).items;
      const reply = await send(
        (service, version) =>
          service.POST('/api/user/playlist/collection', {
            body: { action: 'playNext', items, overflowStrategy, version },
          }),
        add,
        items,
      );
      if (reply?.data.overflow) return toOverflow(reply.data);
      settle(add);
      return { status: 'success' };
    },
    async move(seq, targetIndex) {
      // `targetIndex` counts in the shown queue. There, the playing episode comes first.
      const shown = getShownQueue(player.state);
      const moved = moveQueueItem(shown, seq, targetIndex);
      if (moved === shown && shown === getQueue()?.list) return;
      const items = moved.map((entry) => entry.seq);
      const order = { location: Math.max(0, targetIndex), seq };
      await change(
        (list) => moveQueueItem(list, seq, targetIndex),
        (service, version) => service.PUT('/api/user/playlist/items', { body: { items, order, version } }),
      );
    },
    remove: (seq) =>
      change(
        (list) => list.filter((entry) => entry.seq !== seq),
        (service, version) => service.DELETE('/api/user/playlist/items', { params: { query: { seq, version } } }),
      ),
    replace: (entries) =>
      change(
        () => entries,
        (service) =>
          service.PUT('/api/user/playlist', { body: { items: entries.map(({ seq }) => seq), version: clock.now() } }),
      ),
    clear: () =>
      change(
        () => [],
        (service) => service.DELETE('/api/user/playlist'),
      ),
    async advance(playedSeqs) {
      await change(
        (list) => advanceQueueItems(list, playedSeqs),
        (service, version) => service.POST('/api/user/playlist/advance', { body: { playedSeqs, version } }),
      );
      return (player.state.serverQueue.data ?? (await read())).list;
    },
    refresh,
    async learnTime(seq, time) {
      const { data, failed } = player.state.serverQueue;
      if (!data?.list.some((entry) => entry.seq === seq && entry.time !== time)) return;
      show({ ...data, list: data.list.map((entry) => (entry.seq === seq ? { ...entry, time } : entry)) }, { failed });
    },
    learnLink: refresh, // the service has it already

    follow(isWanted) {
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

const toOverflow = ({ overflowCount = 1 }: QueueOverflow): QueueEdit => ({ status: 'overflow', overflowCount });
const getOrder = (list: EpisodeQueueItem[]): string => list.map(({ seq }) => seq).join();
