import type { EpisodeQueueItem } from '@/core/client/records/queue';
import { noteFailure } from '@/core/noteFailure';
import type { ClipReviewControl } from '../clipReview/clipReviewControl';
import { isClipOfReview } from '../clipReview/reviewPlace';
import type { QueueAction, QueueOverflowStrategy } from '../episodeQueue';
import type { PlaybackItem } from '../playbackItem';
import type { PlayerChoice } from '../player/choices';
import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import type { Places } from '../places/createPlaces';
import type { HeardPlace } from '../places/placeBook';
import type { SessionKeeper } from '../sessionRestore/sessionKeeper';
import { finishItems } from './finishItems';
import { followQueueHead } from './followQueueHead';
import { createPlayedEpisodes } from './playedEpisodes';
import { createQueueEdits } from './queueEdits';
import { createQueuePlayback } from './queuePlayback';
import type { QueueEdit } from './QueueKeeper';
import { createQueueSource } from './queueSource';

export type QueueCommands = {
  next: () => void;
  playOnlineEpisode: (
    item: PlaybackItem,
    overflowStrategy?: QueueOverflowStrategy,
    choice?: PlayerChoice,
  ) => Promise<QueueEdit>;
  playEpisodeQueueItem: (seq: number) => Promise<{ status: 'success' }>;
  addEpisodeToQueue: (
    seq: number,
    time: number,
    action: QueueAction,
    overflowStrategy?: QueueOverflowStrategy,
    localItem?: EpisodeQueueItem,
  ) => Promise<QueueEdit>;
  addEpisodeCollectionToQueue: (
    seqs: number[],
    overflowStrategy?: QueueOverflowStrategy,
    localItems?: EpisodeQueueItem[],
  ) => Promise<QueueEdit>;
  moveEpisodeQueueItem: (seq: number, targetIndex: number) => Promise<void>;
  removeEpisodeQueueItem: (seq: number) => Promise<void>;
  replaceEpisodeQueue: (items: EpisodeQueueItem[]) => Promise<void>;
  clearEpisodeQueue: () => Promise<void>;
  refreshEpisodeQueue: () => Promise<void>;
  setQueueSyncEnabled: (enabled: boolean) => Promise<void>;
  /** Stores the repaired address of an episode in the queue. */
  learnEpisodeLink: (item: PlaybackItem, link: string) => Promise<void>;
  start: () => () => void;
};

type Parts = { clipReview: ClipReviewControl; places: Places; session: SessionKeeper };

/** The up-next queue of the signed-in account, and the commands that play from it. */
export function createQueueControl(player: Player, host: PlayerHost, parts: Parts): QueueCommands {
  const { places } = parts;
  const source = createQueueSource(player, host, places);
  const edits = createQueueEdits(player, host, { ...parts, source });
  const played = createPlayedEpisodes(player, host, places, source);
  const playback = createQueuePlayback(player, host, { ...parts, edits, played });
  const isSignedIn = () => player.state.account.userId !== null;

  /** The shown queue gets the place at once. Otherwise it would show the old one until the next read. */
  function learnPlace(place: HeardPlace): void {
    if (place.seq === null) return;
    source
      .getKeeper()
      .learnTime(place.seq, places.getEpisodePlace(place.episodeId))
      .catch((error) => noteFailure('queue: keep the place', error));
  }

  return {
    next() {
      const choice = player.beginChoice();
      if (isClipOfReview(player.state)) void parts.clipReview.step(choice, 1);
      else playback.goToNext(choice).catch((error) => noteFailure('queue: play the next episode', error));
    },
    playOnlineEpisode: playback.playOnlineEpisode,
    playEpisodeQueueItem: playback.playEpisodeQueueItem,
    addEpisodeToQueue: (seq, time, action, overflowStrategy = 'reject', localItem) =>
      edits.add({ seq, time, action, overflowStrategy, localItem }),
    addEpisodeCollectionToQueue: (seqs, overflowStrategy = 'reject', localItems = []) =>
      edits.addCollection({ seqs, overflowStrategy, localItems }),
    moveEpisodeQueueItem: edits.move,
    removeEpisodeQueueItem: edits.remove,
    replaceEpisodeQueue: edits.replace,
    clearEpisodeQueue: edits.clear,
    refreshEpisodeQueue: async () => {
      if (isSignedIn()) await source.getKeeper().refresh();
    },
    setQueueSyncEnabled: (enabled) => edits.whileBusy(() => source.setQueueSyncEnabled(enabled)),
    learnEpisodeLink: async ({ episodeSeq }, link) => {
      if (isSignedIn() && episodeSeq !== null) await source.getKeeper().learnLink(episodeSeq, link);
    },
    start() {
      const stops = [
        source.start(),
        played.start(),
        places.subscribe(learnPlace),
        finishItems(player, host, { ...parts, ...playback, played }),
        followQueueHead(player, host, { edits, source }),
      ];
      return () => stops.forEach((stop) => stop());
    },
  };
}
