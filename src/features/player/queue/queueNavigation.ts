import type { EpisodeQueueItem } from '@/core/client/records/queue';

export type QueuePageName = 'queue' | 'actions' | 'options' | 'save' | 'saveIcons';

/** Which page of the queue's sheet is shown; `item` is the entry whose actions were opened. */
export type QueueNavigation = { page: QueuePageName; item: EpisodeQueueItem | null };

export const QUEUE_HOME: QueueNavigation = { item: null, page: 'queue' };

const paths: Record<QueuePageName, readonly QueuePageName[]> = {
  queue: ['queue'],
  actions: ['queue', 'actions'],
  options: ['queue', 'options'],
  save: ['queue', 'options', 'save'],
  saveIcons: ['queue', 'options', 'save', 'saveIcons'],
};

/** The pages that lie on each other, the shown one last. */
export const getQueuePath = (page: QueuePageName) => paths[page];

/** One step back. */
export function popQueueNavigation({ page, item }: QueueNavigation): QueueNavigation {
  return { item, page: paths[page].at(-2) ?? 'queue' };
}
