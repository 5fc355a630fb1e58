import type { EpisodeQueueItem } from '@/core/client/records/queue';
import type { QueueAction, QueueOverflowStrategy } from '../episodeQueue';

/** Who keeps an account's queue: the service, for all its devices, or this device alone. Both take the same edits. */
export type QueueKeeper = {
  add: (addition: QueueAddition) => Promise<QueueEdit>;
  /** Puts several episodes behind the head. */
  addCollection: (collection: QueueCollection) => Promise<QueueEdit>;
  move: (seq: number, targetIndex: number) => Promise<void>;
  remove: (seq: number) => Promise<EpisodeQueueItem[]>;
  replace: (items: EpisodeQueueItem[]) => Promise<EpisodeQueueItem[]>;
  clear: () => Promise<void>;
  /** Drops the played episodes at the head. */
  advance: (playedSeqs: number[]) => Promise<EpisodeQueueItem[]>;
  /** Reads the queue again. */
  refresh: () => Promise<void>;
  /** How far a queued episode was heard, so that it goes on there. */
  learnTime: (seq: number, time: number) => Promise<void>;
  /** An episode's audio has moved to another address. */
  learnLink: (seq: number, link: string) => Promise<void>;
};

export type QueueEdit =
  | { status: 'success'; list: EpisodeQueueItem[] }
  /** Nothing was changed: so many entries would have to go. */
  | { status: 'overflow'; overflowCount: number };

export type QueueAddition = {
  seq: number;
  /** Seconds. */
  time: number;
  action: QueueAction;
  overflowStrategy: QueueOverflowStrategy;
  /** What the device needs to know of the episode when it keeps the queue itself. */
  localItem?: EpisodeQueueItem | null;
};

export type QueueCollection = {
  seqs: number[];
  overflowStrategy: QueueOverflowStrategy;
  localItems: EpisodeQueueItem[];
};
