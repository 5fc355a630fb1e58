import { z } from 'zod';
import type { OverflowStrategy } from '@/core/client/paths/queue';
import type { EpisodeQueue, EpisodeQueueItem } from '@/core/client/records/queue';
import { onFirstUse } from '@/core/onFirstUse';
import { inferPlaybackMediaType, resolveEpisodeResumeTime, type PlaybackItem } from './playbackItem';

// The up-next queue as a list: its head is the episode that plays. Every operation returns a new list, or the very
// same one when nothing changes, so that callers can skip the write.

export const EPISODE_QUEUE_CAPACITY = 100;

export type QueueAction = 'playNow' | 'playNext' | 'addToEnd';
/** What happens when the queue is full: new entries are refused, or the last ones are dropped. */
export type QueueOverflowStrategy = OverflowStrategy;
export type QueueAddResult =
  | { status: 'success'; items: EpisodeQueueItem[] }
  | { status: 'overflow'; overflowCount: number; items: EpisodeQueueItem[] };

export function getQueueHead(list: EpisodeQueueItem[]): EpisodeQueueItem | null {
  return list[0] ?? null;
}

export function addQueueItem(
  list: EpisodeQueueItem[],
  entry: EpisodeQueueItem,
  action: QueueAction,
  strategy: QueueOverflowStrategy,
): QueueAddResult {
  const queued = list.find((item) => item.seq === entry.seq);
  const added = queued ? { ...queued, time: entry.time, ut: entry.ut ?? queued.ut } : entry;
  // The playing episode stays at the head, whatever the action.
  if (queued && queued === list[0]) return { status: 'success', items: [added, ...list.slice(1)] };

  const rest = list.filter((item) => item !== queued);
  const overflowCount = Math.max(0, rest.length + 1 - EPISODE_QUEUE_CAPACITY);
  if (overflowCount > 0 && strategy === 'reject') return { status: 'overflow', overflowCount, items: list };
  return { status: 'success', items: insert(rest.slice(0, rest.length - overflowCount), [added], action) };
}

/** Entries that are already queued stay where they are. */
export function addQueueItems(
  list: EpisodeQueueItem[],
  entries: EpisodeQueueItem[],
  action: QueueAction,
  strategy: QueueOverflowStrategy,
): QueueAddResult {
  const known = new Set(list.map((item) => item.seq));
  const added = entries.filter((entry) => !known.has(entry.seq) && known.add(entry.seq));

  const overflowCount = Math.max(0, list.length + added.length - EPISODE_QUEUE_CAPACITY);
  if (overflowCount > 0 && strategy === 'reject') return { status: 'overflow', overflowCount, items: list };
  const kept = list.slice(0, Math.max(0, list.length - overflowCount));
  return { status: 'success', items: insert(kept, added, action).slice(0, EPISODE_QUEUE_CAPACITY) };
}

function insert(list: EpisodeQueueItem[], added: EpisodeQueueItem[], action: QueueAction): EpisodeQueueItem[] {
  const index = { playNow: 0, playNext: 1, addToEnd: list.length }[action];
  return [...list.slice(0, index), ...added, ...list.slice(index)];
}

export function moveQueueItem(list: EpisodeQueueItem[], seq: number, targetIndex: number): EpisodeQueueItem[] {
  const index = list.findIndex((item) => item.seq === seq);
  const target = Math.min(Math.max(0, targetIndex), list.length - 1);
  if (index < 0 || index === target) return list;
  const moved = [...list];
  moved.splice(target, 0, ...moved.splice(index, 1));
  return moved;
}

/** Removes played episodes from the head of the list. A played episode further back stays. */
export function advanceQueueItems(list: EpisodeQueueItem[], playedSeqs: number[]): EpisodeQueueItem[] {
  const next = list.findIndex((item) => !playedSeqs.includes(item.seq));
  if (next === 0 || list.length === 0) return list;
  return next < 0 ? [] : list.slice(next);
}

export function toQueuePlaybackItem(entry: EpisodeQueueItem): PlaybackItem {
  const duration = entry.duration ?? entry.expectDuration;
  const source = { owner: 'episode', offline: false, linkType: entry.linkType, uri: entry.link } as const;
  return {
    ...source,
    id: `episode-${entry.seq}`,
    mediaType: inferPlaybackMediaType(source),
    title: entry.title,
    subtitle: entry.podName,
    artworkUrl: entry.podCover || null,
    duration,
    expectedDuration: entry.expectDuration,
    initialTime: resolveEpisodeResumeTime({ completed: entry.completed, duration, time: entry.time }),
    episodeId: entry.id,
    episodeSeq: entry.seq,
    clipId: null,
    isVBR: entry.isVBR ?? false,
    transcribed: entry.transcribed,
  };
}

export function toQueuePlaybackItems(list: EpisodeQueueItem[]): PlaybackItem[] {
  return list.map(toQueuePlaybackItem);
}

/** Null for what can't be queued: clips and downloads. */
export function toLocalQueueItem(
  item: PlaybackItem,
  { completed = false, transcribed = item.transcribed ?? false }: { completed?: boolean; transcribed?: boolean } = {},
): EpisodeQueueItem | null {
  if (item.owner !== 'episode' || item.offline || item.episodeId === null || item.episodeSeq === null) return null;
  return {
    id: item.episodeId,
    seq: item.episodeSeq,
    time: Math.max(0, item.initialTime),
    duration: item.duration,
    expectDuration: item.expectedDuration ?? null,
    expectTotalBytes: null,
    link: item.uri,
    linkType: item.linkType,
    title: item.title,
    podCover: item.artworkUrl ?? '',
    podName: item.subtitle,
    transcribed,
    completed,
    isVBR: item.isVBR ?? false,
    ut: Date.now(),
  };
}

// New fields must be optional here. Otherwise a queue that is stored today could not be read.
const storedQueue = onFirstUse(() =>
  z.object({
    version: z.number(),
    list: z.array(
      z.looseObject({
        id: z.string(),
        seq: z.number(),
        time: z.number(),
        duration: z.number().nullable(),
        expectDuration: z.number().nullable(),
        expectTotalBytes: z.number().nullable(),
        link: z.string(),
        linkType: z.string().nullable(),
        title: z.string(),
        podCover: z.string(),
        podName: z.string(),
        transcribed: z.boolean(),
        completed: z.boolean(),
      }),
    ),
  }),
);

/** Reads the queue of this device, which is used while sync is off. One bad entry makes it unreadable. */
export function parseStoredEpisodeQueue(value: unknown): EpisodeQueue | null {
  const { data } = storedQueue.safeParse(value);
  return data ? { version: data.version, list: data.list.slice(0, EPISODE_QUEUE_CAPACITY) } : null;
}
