import type { EpisodeQueueItem } from '@/core/client/records/queue';
import { isRefusedByCar } from '../carAudio';
import { addQueueItem, toLocalQueueItem, toQueuePlaybackItem, type QueueOverflowStrategy } from '../episodeQueue';
import { notifyEpisodeAudioLoadFailed } from '../failureChannels';
import type { Places } from '../places/createPlaces';
import { isOnlineEpisode, type PlaybackItem } from '../playbackItem';
import type { PlayerChoice } from '../player/choices';
import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import { describeFailure } from '../player/startWatch';
import type { SessionKeeper } from '../sessionRestore/sessionKeeper';
import type { PlayedEpisodes } from './playedEpisodes';
import type { QueueEdits } from './queueEdits';
import type { QueueEdit } from './QueueKeeper';
import { getEffectiveHead, getEffectiveQueue, getPlayListView } from './queueView';
import { stopOnlineEpisode } from './stopOnlineEpisode';

const SUCCESS = { status: 'success' } as const;

type Parts = { edits: QueueEdits; places: Places; played: PlayedEpisodes; session: SessionKeeper };

/**
 * Starts episodes. None waits for the service's queue: `followQueueHead` makes the playing episode its head afterwards.
 */
export function createQueuePlayback(player: Player, host: PlayerHost, { edits, places, played, session }: Parts) {
  async function play(choice: PlayerChoice, item: PlaybackItem): Promise<void> {
    if (await player.loadEpisode(choice, item, { list: [item] })) player.markClipActivityStart();
  }

  async function playEntry(choice: PlayerChoice, entry: EpisodeQueueItem): Promise<void> {
    const item = places.goOn(toQueuePlaybackItem(entry));
    await play(choice, item).catch((error: unknown) => {
      notifyEpisodeAudioLoadFailed(describeFailure(item));
      throw error;
    });
  }

  /**
   * If the queue is full, the episode plays only after the listener has agreed to drop the last entry. Pass the `choice`
   * that was begun before the episode was looked up.
   */
  async function playOnlineEpisode(
    item: PlaybackItem,
    overflowStrategy: QueueOverflowStrategy = 'reject',
    choice = player.beginChoice(),
  ): Promise<QueueEdit> {
    const entry = toLocalQueueItem(item);
    const list = getEffectiveQueue(player.state)?.list ?? [];
    const added = entry && addQueueItem(list, entry, 'playNow', overflowStrategy);
    if (added?.status === 'overflow') return { status: 'overflow', overflowCount: added.overflowCount };
    await play(choice, item);
    return SUCCESS;
  }

  async function playEpisodeQueueItem(seq: number): Promise<{ status: 'success' }> {
    const { current, status } = player.state;
    const entry = getEffectiveQueue(player.state)?.list.find((queued) => queued.seq === seq);
    if (!entry) return SUCCESS;
    const choice = player.beginChoice();
    if (isOnlineEpisode(current) && current.episodeSeq === seq && status.error === null && !status.didJustFinish) {
      if (!player.state.status.playing) player.resumeEngine();
      player.markClipActivityStart();
      return SUCCESS;
    }
    await playEntry(choice, entry);
    return SUCCESS;
  }

  /** Plays the next episode, and removes the current one from the queue. */
  async function playNext(choice: PlayerChoice): Promise<void> {
    const { account, current } = player.state;
    const { items, index } = getPlayListView(player.state);
    const next = items.findIndex((item, place) => place > index && !isRefusedByCar(host, item));
    const isQueued = account.userId !== null && isOnlineEpisode(current) && current.episodeSeq !== null;
    // `followQueueHead` waits until both are done.
    await edits.whileBusy(async () => {
      if (next >= 0) {
        if (!(await player.loadEpisode(choice, places.goOn(items[next]!)))) return;
        if (!isQueued) player.change('command', { playList: { items, index: next } });
      } else if (isQueued) stopOnlineEpisode(player, session);
      if (isQueued) played.leave(current.episodeSeq);
    });
  }

  /** The button "next". A queue that has not been read is not an empty one: the episode plays on. */
  async function goToNext(choice: PlayerChoice): Promise<void> {
    const { account, current } = player.state;
    const isUnread = account.userId !== null && getEffectiveQueue(player.state) === null;
    if (!isUnread || !isOnlineEpisode(current)) await playNext(choice);
  }

  /** If the listener has chosen another episode, that one plays next. */
  async function goOnAfterEpisode(): Promise<void> {
    if (player.state.preparing === null) await playNext(player.beginFollowUp());
  }

  /** After a download, the queue goes on if there is a network. */
  async function goOnAfterDownload({ id }: PlaybackItem): Promise<void> {
    const isConnected = await host.network.getIsConnected();
    const { clipReviewBusy, current, status } = player.state;
    const isAtRest = current?.id === id && !status.playing && !status.loading && !clipReviewBusy;
    const head = getEffectiveHead(player.state);
    if (head && isConnected && isAtRest) await playEntry(player.beginFollowUp(), head);
  }

  return { playOnlineEpisode, playEpisodeQueueItem, goToNext, goOnAfterEpisode, goOnAfterDownload };
}
