import type { EpisodeQueueItem } from '@/core/client/records/queue';
import type { QueueAction, QueueOverflowStrategy } from '../episodeQueue';

/**
 * Keeps an account's queue. There are two: the service, for all devices, and this device alone. Both take the same
 * edits.
 */
export type QueueKeeper = {
  add: (addition: QueueAddition) => Promise<QueueEdit>;
  /** Puts several episodes behind the head. */
  addCollection: (collection: QueueCollection) => Promise<QueueEdit>;
  move: (seq: number, targetIndex: number) => Promise<void>;
  remove: (seq: number) => Promise<void>;
  replace: (items: EpisodeQueueItem[]) => Promise<void>;
  clear: () => Promise<void>;
  /** Drops the played episodes at the head, and gives what is left. */
  advance: (playedSeqs: number[]) => Promise<EpisodeQueueItem[]>;
  /** Reads the queue again. */
  refresh: () => Promise<void>;
  /** Stores how far a queued episode was heard. */
  learnTime: (seq: number, time: number) => Promise<void>;
  /** Stores the new address of an episode's audio. */
  learnLink: (seq: number, link: string) => Promise<void>;
};

export type QueueEdit =
  | { status: 'success' }
  /** Queue full, nothing changed. `overflowCount` entries must be removed first. */
  | { status: 'overflow'; overflowCount: number };

export type QueueAddition = {
  seq: number;
  /** Seconds. */
  time: number;
  action: QueueAction;
  overflowStrategy: QueueOverflowStrategy;
  /** The full entry. Needed when this device keeps the queue. */
  localItem?: EpisodeQueueItem | null;
};

export type QueueCollection = {
  seqs: number[];
  overflowStrategy: QueueOverflowStrategy;
  localItems: EpisodeQueueItem[];
};
