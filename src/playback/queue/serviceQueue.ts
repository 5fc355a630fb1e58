import { answerWithin } from '@/core/answerWithin';
import { sendOnce } from '@/core/client/lostAnswers';
import type { QueueOverflow } from '@/core/client/paths/queue';
import type { EpisodeQueueItem } from '@/core/client/records/queue';
import { refusedAs } from '@/core/client/refusal';
import type { ServiceClient } from '@/core/client/typedClient';
import { withSignal } from '@/core/client/withSignal';
import { noteFailure } from '@/core/noteFailure';
import { i18n } from '@/locales/i18n';
import { addQueueItem, addQueueItems, advanceQueueItems, moveQueueItem } from '../episodeQueue';
import type { Places } from '../places/createPlaces';
import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import type { QueueEdit, QueueKeeper } from './QueueKeeper';
import { createQueueReads, type ApplyEdit } from './queueReads';
import { getEffectiveQueue, getShownQueue } from './queueView';

/** An edit without an answer has failed after this time. */
const EDIT_LIMIT_MS = 20_000;
/** An edit names the queue's version. It waits no longer than this until that has been read. */
const VERSION_LIMIT_MS = 3000;

type Edit<Reply> = {
  send: (service: ServiceClient, version: number) => Promise<Reply>;
  /** Does the same to a list. */
  apply: ApplyEdit;
  /** The episodes that are in the queue afterwards. */
  added?: number[];
};

type ServiceQueue = QueueKeeper & Pick<ReturnType<typeof createQueueReads>, 'follow'>;

/** The queue that all devices of an account share. Each edit sends only what changes, then reads the queue again. */
export function createServiceQueue(player: Player, host: PlayerHost, places: Places): ServiceQueue {
  const { apiClient, clock, getAccount } = host;
  const { accept, follow, learnTime, read, refresh } = createQueueReads(player, host, places);
  /** The read that follows the last edit. */
  let versionRead: Promise<unknown> = Promise.resolve();

  /** If only the answer is lost, the service's queue tells whether the edit has arrived. Gives null then. */
  const send = <Reply>({ added = [], apply, send }: Edit<Reply>): Promise<Reply | null> =>
    sendOnce<Reply | null>(
      async () => {
        await getAccount().wait(versionRead);
        const version = getEffectiveQueue(player.state)?.version ?? clock.now();
        return answerWithin(clock, EDIT_LIMIT_MS, (signal) => send(withSignal(apiClient, signal), version));
      },
      async () => {
        const { list } = await read();
        const hasAdded = added.every((seq) => list.some((entry) => entry.seq === seq));
        return hasAdded && getOrder(apply(list)) === getOrder(list) ? null : undefined;
      },
    ).catch(refusedAs(i18n.t('queue.refused')));

  /** The service has accepted the edit, so it is done, even if the queue can't be read again. */
  function settle(apply: ApplyEdit, beforeRead?: Promise<unknown>): void {
    accept(apply);
    versionRead = answerWithin(clock, VERSION_LIMIT_MS, async () => {
      await beforeRead;
      await read();
    }).catch((error) => noteFailure('queue: read after an edit', error));
  }

  async function change(edit: Edit<unknown>): Promise<void> {
    await send(edit);
    settle(edit.apply);
  }

  async function add(edit: Edit<{ data: QueueOverflow }>, sendPlace?: () => Promise<unknown>): Promise<QueueEdit> {
    const { overflow, overflowCount = 1 } = (await send(edit))?.data ?? {};
    if (overflow) return { status: 'overflow', overflowCount };
    settle(edit.apply, sendPlace?.());
    return { status: 'success' };
  }

  return {
    async add({ action, localItem, overflowStrategy, seq, time }) {
      const item = { seq, time: Math.max(0, time) };
      const result = await add(
        {
          send: (service, version) =>
            service.POST('/api/user/playlist/items', { body: { action, item, overflowStrategy, version } }),
          apply: (list) => (localItem ? addQueueItem(list, localItem, action, overflowStrategy).items : list),
          added: [seq],
        },
        () => places.sendAgain(seq, time),
      );
      if (!localItem && result.status === 'success') await versionRead; // only the service knows the entry
      return result;
    },
    addCollection: ({ localItems, overflowStrategy, seqs: items }) =>
      add({
        send: (service, version) =>
          service.POST('/api/user/playlist/collection', {
            body: { action: 'playNext', items, overflowStrategy, version },
          }),
        apply: (list) => addQueueItems(list, localItems, 'playNext', overflowStrategy).items,
        added: items,
      }),
    async move(seq, targetIndex) {
      // `targetIndex` counts in the shown queue. There, the playing episode comes first.
      const shown = getShownQueue(player.state);
      const moved = moveQueueItem(shown, seq, targetIndex);
      if (moved === shown && shown === getEffectiveQueue(player.state)?.list) return;
      const items = moved.map((entry) => entry.seq);
      const order = { location: Math.max(0, targetIndex), seq };
      await change({
        send: (service, version) => service.PUT('/api/user/playlist/items', { body: { items, order, version } }),
        apply: (list) => moveQueueItem(list, seq, targetIndex),
      });
    },
    remove: (seq) =>
      change({
        send: (service, version) => service.DELETE('/api/user/playlist/items', { params: { query: { seq, version } } }),
        apply: (list) => list.filter((entry) => entry.seq !== seq),
      }),
    replace: (entries) => {
      const items = entries.map(({ seq }) => seq);
      return change({
        send: (service) => service.PUT('/api/user/playlist', { body: { items, version: clock.now() } }),
        apply: () => entries,
      });
    },
    clear: () => change({ send: (service) => service.DELETE('/api/user/playlist'), apply: () => [] }),
    async advance(playedSeqs) {
      await change({
        send: (service, version) => service.POST('/api/user/playlist/advance', { body: { playedSeqs, version } }),
        apply: (list) => advanceQueueItems(list, playedSeqs),
      });
      return (player.state.serverQueue.data ?? (await read())).list;
    },
    refresh,
    learnTime,
    learnLink: refresh, // the service has it already
    follow,
  };
}

const getOrder = (list: EpisodeQueueItem[]): string => list.map(({ seq }) => seq).join();
