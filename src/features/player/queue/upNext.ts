import type { EpisodeQueueItem } from '@/core/client/records/queue';
import { formatPlaybackTime } from '@/playback/playbackItem';

type UpNext = {
  current: EpisodeQueueItem | null;
  next: EpisodeQueueItem[];
  /** The place in the queue of the first that comes next. */
  nextIndex: number;
};

/** The first episode of the queue is the current one. If a download plays, the whole queue comes next. */
export function getUpNext(queue: EpisodeQueueItem[], isDownloadPlaying: boolean): UpNext {
  if (isDownloadPlaying) return { current: null, next: queue, nextIndex: 0 };
  return { current: queue[0] ?? null, next: queue.slice(1), nextIndex: 1 };
}

export const getEntryDuration = ({ duration, expectDuration }: EpisodeQueueItem) => duration ?? expectDuration;

const formatDuration = (duration: number | null) => (duration === null ? '--:--' : formatPlaybackTime(duration));

/** "1:35 / 48:00" */
export const formatPosition = (time: number, duration: number | null) =>
  `${formatPlaybackTime(time)} / ${formatDuration(duration)}`;

/** An entry that was not started shows only its duration. */
export function describeEntryTime(item: EpisodeQueueItem): string {
  const duration = getEntryDuration(item);
  return item.time > 0 ? formatPosition(item.time, duration) : formatDuration(duration);
}

export function getHeardPercent(time: number, duration: number | null): number {
  if (duration === null || duration <= 0) return 0;
  return Math.min(100, Math.max(0, Math.round((time / duration) * 100)));
}
