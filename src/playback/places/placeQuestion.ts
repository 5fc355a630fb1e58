import type { SavedPlayback } from '@/core/client/records/common';
import { resolveEpisodeResumeTime } from '../playbackItem';
import type { PlayerHost } from '../player/PlayerHost';
import { answerWithin } from '@/core/answerWithin';
import { findPlace, type PlaceBook } from './placeBook';

/** What a reply of the service says about an episode. */
export type KnownPlace = SavedPlayback & {
  /** When the reply came, in milliseconds since the epoch: `dataUpdatedAt` of its query. Without it, it counts as old. */
  readAt?: number;
};

/** How long a tap waits for the service's answer. Then what is known on the device counts. */
const PATIENCE_MS = 2000;

/**
 * Where an episode goes on, in seconds. A place that the service doesn't have yet counts first, then the newest of what
 * was heard here and what the service says.
 */
export function findEpisodePlace(book: PlaceBook, episodeId: string | null, known?: KnownPlace | null): number {
  const heard = findPlace(book, episodeId);
  const isNewest = heard && (!known || heard.confirmedAt === null || heard.confirmedAt >= (known.readAt ?? 0));
  if (!isNewest) return known ? resolveEpisodeResumeTime({ ...known, completed: known.completed ?? false }) : 0;
  return heard.isOver ? 0 : heard.time;
}

/** What the service knows of an episode now. Null when it doesn't say in time. */
export async function askForPlace(
  { apiClient, clock }: Pick<PlayerHost, 'apiClient' | 'clock'>,
  episodeId: string,
): Promise<(KnownPlace & { readAt: number }) | null> {
  const readAt = clock.now();
  const params = { path: { episodeId }, query: {} };
  try {
    const { data } = await answerWithin(clock, PATIENCE_MS, (signal) =>
      apiClient.GET('/api/no-auth/episodes/{episodeId}/detail', { params, signal }),
    );
    const detail = data?.result;
    return detail?.episode ? { time: 0, ...detail.playback, completed: detail.completed ?? false, readAt } : null;
  } catch {
    return null;
  }
}
