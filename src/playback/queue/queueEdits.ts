import type { EpisodeQueueItem } from '@/core/client/records/queue';
import { noteFailure } from '@/core/noteFailure';
import { i18n } from '@/locales/i18n';
import { toQueuePlaybackItems } from '../episodeQueue';
import { isOnlineEpisode } from '../playbackItem';
import type { Places } from '../places/createPlaces';
import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import type { SessionKeeper } from '../sessionRestore/sessionKeeper';
import type { QueueAddition, QueueCollection, QueueEdit, QueueKeeper } from './QueueKeeper';
import type { QueueSource } from './queueSource';
import { getEffectiveHead, getEffectiveQueue, isQueueReady } from './queueView';
import { stopOnlineEpisode } from './stopOnlineEpisode';

export type QueueEdits = ReturnType<typeof createQueueEdits>;

/** The listener's edits of the queue, and what follows for the player. */
export function createQueueEdits(
  player: Player,
  { getAccount }: Pick<PlayerHost, 'getAccount'>,
  { places, session, source }: { places: Places; session: SessionKeeper; source: QueueSource },
) {
  let running = 0;

  /** The queue is busy until all running tasks have ended. */
  async function whileBusy<Result>(task: () => Promise<Result>): Promise<Result> {
    running += 1;
    player.change('queue', { queueEditing: true });
    try {
      return await task();
    } finally {
      running -= 1;
      if (running === 0) player.change('queue', { queueEditing: false });
    }
  }

  /**
   * Belongs to the account that is signed in now, and ends with it. Nobody waits for `follow`: the edit is done before, and
   * the next episode's address may take long.
   */
  function edit<Result>(
    change: (keeper: QueueKeeper) => Promise<Result>,
    follow: () => void = () => {},
  ): Promise<Result> {
    const account = getAccount();
    return whileBusy(async () => {
      await account.wait(source.whenRead());
      if (!isQueueReady(player.state)) throw new Error(i18n.t('queue.stillLoading'));
      const result = await account.wait(change(source.getKeeper()));
      follow();
      return result;
    });
  }

  /** Loads the first episode, paused. If the queue is empty, the player is emptied. */
  async function loadHead(): Promise<void> {
    const queue = getEffectiveQueue(player.state);
    if (!queue) return; // `followQueueHead` comes back to it when the queue has been read
    const items = toQueuePlaybackItems(queue.list);
    if (!items[0]) return stopOnlineEpisode(player, session);
    if (player.state.preparing) return; // `followQueueHead` comes back to it when that is loaded
    const head = places.goOn(items[0]);
    await player.loadEpisode(player.beginFollowUp(), head, { autoplay: false, list: items }).catch((error) => {
      noteFailure('queue: load its first episode', error);
      stopOnlineEpisode(player, session);
    });
  }

  return {
    whileBusy,
    edit,
    loadHead,
    add(addition: QueueAddition): Promise<QueueEdit> {
      places.forgetPlayed([addition.seq]); // a finished episode may be added again
      return edit((keeper) => keeper.add(addition));
    },
    addCollection(collection: QueueCollection): Promise<QueueEdit> {
      places.forgetPlayed(collection.seqs);
      return edit((keeper) => keeper.addCollection(collection));
    },
    move: (seq: number, targetIndex: number) => edit((keeper) => keeper.move(seq, targetIndex)),
    clear: () =>
      edit(
        (keeper) => keeper.clear(),
        () => stopOnlineEpisode(player, session),
      ),

    async remove(seq: number): Promise<void> {
      const wasHead = getEffectiveHead(player.state)?.seq === seq;
      await edit(
        (keeper) => keeper.remove(seq),
        () => {
          const { current } = player.state;
          const isGone = current ? isOnlineEpisode(current) && current.episodeSeq === seq : wasHead;
          if (isGone) void loadHead();
        },
      );
    },

    async replace(items: EpisodeQueueItem[]): Promise<void> {
      places.forgetPlayed(items.map(({ seq }) => seq));
      await edit(
        (keeper) => keeper.replace(items),
        () => {
          const { current } = player.state;
          if (!current || isOnlineEpisode(current)) void loadHead();
        },
      );
    },
  };
}
