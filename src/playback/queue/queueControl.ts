import type { EpisodeQueueItem } from '@/core/client/records/queue';
import type { ClipReviewControl } from '../clipReview/clipReviewControl';
import type { QueueAction, QueueOverflowStrategy } from '../episodeQueue';
import type { PlaybackItem } from '../playbackItem';
import type { Player } from '../player/Player';
import type { PlayerHost } from '../player/PlayerHost';
import type { ProgressReports } from '../progressSync';
import type { SessionKeeper } from '../sessionRestore/sessionKeeper';

export type QueueCommandResult = { status: 'success' } | { status: 'overflow'; overflowCount: number };

export type QueueControl = {
  next: () => void;
  playOnlineEpisode: (item: PlaybackItem, overflowStrategy?: QueueOverflowStrategy) => Promise<QueueCommandResult>;
  playEpisodeQueueItem: (seq: number) => Promise<{ status: 'success' }>;
  addEpisodeToQueue: (
    seq: number,
    time: number,
    action: QueueAction,
    overflowStrategy?: QueueOverflowStrategy,
    localItem?: EpisodeQueueItem,
  ) => Promise<QueueCommandResult>;
  addEpisodeCollectionToQueue: (
    seqs: number[],
    overflowStrategy?: QueueOverflowStrategy,
    localItems?: EpisodeQueueItem[],
  ) => Promise<QueueCommandResult>;
  moveEpisodeQueueItem: (seq: number, targetIndex: number) => Promise<void>;
  removeEpisodeQueueItem: (seq: number) => Promise<void>;
  replaceEpisodeQueue: (items: EpisodeQueueItem[]) => Promise<void>;
  clearEpisodeQueue: () => Promise<void>;
  refreshEpisodeQueue: () => Promise<void>;
  setQueueSyncEnabled: (enabled: boolean) => Promise<void>;
  /** The repaired address of an episode, for every queue that holds the broken one. */
  learnEpisodeLink: (item: PlaybackItem, link: string) => Promise<void>;
  start: () => () => void;
};

type Parts = { clipReview: ClipReviewControl; progress: ProgressReports; session: SessionKeeper };

export function createQueueControl(player: Player, _host: PlayerHost, _parts: Parts): QueueControl {
  const nothing = async () => {};
  const success = async () => ({ status: 'success' }) as const;
  return {
    next: () => {},
    playOnlineEpisode: async (item) => {
      await player.loadEpisode(item);
      return { status: 'success' };
    },
    playEpisodeQueueItem: success,
    addEpisodeToQueue: success,
    addEpisodeCollectionToQueue: success,
    moveEpisodeQueueItem: nothing,
    removeEpisodeQueueItem: nothing,
    replaceEpisodeQueue: nothing,
    clearEpisodeQueue: nothing,
    refreshEpisodeQueue: nothing,
    setQueueSyncEnabled: nothing,
    learnEpisodeLink: nothing,
    start: () => () => {},
  };
}
