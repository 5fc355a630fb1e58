import { createPromiseChain } from '@/core/database/promiseChain';
import { isCarAudioItem } from '../carAudio';
import {
  toLocalQueueItem,
  toQueuePlaybackItem,
  toQueuePlaybackItems,
  type QueueOverflowStrategy,
} from '../episodeQueue';
import { isOnlineEpisode, type PlaybackItem } from '../playbackItem';
import { getItemPosition } from '../player/itemPosition';
import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import { watchChoice } from '../player/watchChoice';
import type { SessionKeeper } from '../sessionRestore/sessionKeeper';
import type { QueueCommandResult, QueueEdits } from './queueEdits';
import { getEffectiveHead, getEffectiveQueue, getPlayListView } from './queueView';
import { stopOnlineEpisode } from './stopOnlineEpisode';

const SUCCESS = { status: 'success' } as const;

/** Starts episodes out of the queue, and others through it: what plays is always its head. */
export function createQueuePlayback(player: Player, host: PlayerHost, edits: QueueEdits, session: SessionKeeper) {
  const moveInOrder = createPromiseChain();
  /** Left behind, while the service could not be told yet: they must not come round again. */
  const played = new Set<number>();

  const isRefusedByCar = (item: PlaybackItem) => host.car.isConnected() && !isCarAudioItem(item);

  async function playAlone(item: PlaybackItem): Promise<QueueCommandResult> {
    if (await player.loadEpisode(item, true, [item])) player.markClipActivityStart();
    return SUCCESS;
  }

  async function playOnlineEpisode(
    item: PlaybackItem,
    overflowStrategy: QueueOverflowStrategy = 'reject',
  ): Promise<QueueCommandResult> {
    const { episodeSeq: seq } = item;
    if (item.offline || seq === null || player.state.account.userId === null) return playAlone(item);
    const token = player.beginPreparing('episode', item);
    // Of several episodes tapped in a row the last one plays, however long the others take.
    player.raiseLoadEpoch();
    const isOvertaken = watchChoice(player);
    try {
      const resolved = await player.resolveEpisodePlaybackItem(item);
      if (isOvertaken()) return SUCCESS;
      const localItem = toLocalQueueItem(resolved);
      const added = await edits.edit(
        (keeper) => keeper.add({ seq, time: item.initialTime, action: 'playNow', overflowStrategy, localItem }),
        async (edit) => {
          if (edit.status === 'overflow' || isOvertaken()) return;
          await playFromList(resolved, toQueuePlaybackItems(edit.list));
        },
      );
      return added.status === 'overflow' ? added : SUCCESS;
    } catch (error) {
      if (isOvertaken()) return SUCCESS;
      throw error;
    } finally {
      player.endPreparing(token);
    }
  }

  /** The queue knows more of an episode than the place where it was tapped; address and time are the listener's. */
  async function playFromList(resolved: PlaybackItem, list: PlaybackItem[]): Promise<void> {
    const { initialTime, upgradedFromHttp, uri } = resolved;
    const entry = list.find(({ episodeSeq }) => episodeSeq === resolved.episodeSeq);
    const item = entry ? { ...entry, initialTime, upgradedFromHttp, uri } : resolved;
    if (await player.loadEpisode(item, true, list.length > 0 ? list : [item])) player.markClipActivityStart();
  }

  async function playEpisodeQueueItem(seq: number): Promise<{ status: 'success' }> {
    const { current, queuePlaybackRequest, status } = player.state;
    const entry = getEffectiveQueue(player.state)?.list.find((queued) => queued.seq === seq);
    if (!entry || (queuePlaybackRequest?.seq === seq && queuePlaybackRequest.error === null)) return SUCCESS;
    const isThere = isOnlineEpisode(current) && current.episodeSeq === seq;
    if (!queuePlaybackRequest && isThere && status.error === null && !status.didJustFinish) {
      if (!status.playing) player.resumeEngine();
      player.markClipActivityStart();
      return SUCCESS;
    }
    const item = toQueuePlaybackItem(entry);
    // Busy from the first moment on: nothing else may move the queue for this entry.
    if (!isRefusedByCar(item)) await edits.whileBusy(() => startEntry(item, seq));
    return SUCCESS;
  }

  async function startEntry(item: PlaybackItem, seq: number): Promise<void> {
    player.switchItem(item, true); // shown at once
    player.stopEngines();
    player.raiseLoadEpoch();
    const isOvertaken = watchChoice(player);
    player.recordQueuePlaybackRequest({ seq, error: null });
    try {
      await moveInOrder(async () => {
        if (!isOvertaken()) await edits.move(seq, 0);
      });
      if (isOvertaken()) return;
      const resolved = await player.resolveEpisodePlaybackItem(item);
      if (isOvertaken()) return;
      const queue = getEffectiveQueue(player.state);
      const items = queue ? toQueuePlaybackItems(queue.list) : [resolved];
      player.change('command', { playList: { items, index: 0 } });
      player.loadItem({ ...resolved, initialTime: getItemPosition(player.state) });
      player.markClipActivityStart();
    } catch (error) {
      if (isOvertaken()) return;
      player.recordQueuePlaybackRequest({ seq, error });
      throw error;
    }
  }

  /** Leaves the current episode for the one after it, and takes it out of the queue. */
  async function playNext(): Promise<void> {
    const { account, current } = player.state;
    const { items, index } = getPlayListView(player.state);
    const isNext = (item: PlaybackItem, place: number) =>
      place > index && !isRefusedByCar(item) && (item.offline || !played.has(item.episodeSeq ?? 0));
    const next = items.findIndex(isNext);
    if (account.userId === null || !isOnlineEpisode(current) || current.episodeSeq === null) {
      if (next < 0 || !(await player.loadEpisode(items[next]!))) return;
      player.change('command', { playList: { items, index: next } });
      return;
    }

    const { episodeSeq } = current;
    await edits.whileBusy(async () => {
      if (next < 0) stopOnlineEpisode(player, session);
      else if (!(await player.loadEpisode(items[next]!))) return;
      played.add(episodeSeq);
      const behind = [...played];
      await edits.edit((keeper) => keeper.advance(behind));
      for (const seq of behind) played.delete(seq); // another may have ended meanwhile
    });
  }

  /** What the listener has chosen meanwhile is on its way, and comes after the episode that has ended. */
  async function goOnAfterEpisode({ episodeSeq }: PlaybackItem): Promise<void> {
    if (player.state.preparing === null) await playNext();
    else if (episodeSeq !== null) played.add(episodeSeq);
  }

  /** After a download the queue goes on, where there is a network to play it. */
  async function goOnAfterDownload({ id }: PlaybackItem): Promise<void> {
    const isConnected = await host.network.getIsConnected();
    const { current, status } = player.state;
    const isAtRest = current?.id === id && !status.playing && !status.loading;
    const head = getEffectiveHead(player.state);
    if (head && isConnected && isAtRest) await playEpisodeQueueItem(head.seq);
  }

  return {
    playOnlineEpisode,
    playEpisodeQueueItem,
    playNext,
    goOnAfterEpisode,
    goOnAfterDownload,
    start: () =>
      player.subscribe(({ reason, state }) => {
        if (reason === 'account') played.clear();
        // Whoever plays an episode again wants it back.
        if (reason === 'switch' && state.current?.episodeSeq) played.delete(state.current.episodeSeq);
      }),
  };
}
