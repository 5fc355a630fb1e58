import type { SavedPlayback } from '@/core/client/records/common';
import { resolveEpisodeResumeTime } from '../playbackItem';
import type { PlayerHost } from '../player/PlayerHost';
import { answerWithin } from '@/core/answerWithin';
import { findPlace, type PlaceBook } from './placeBook';

/** The place of an episode in a reply of the service. */
export type KnownPlace = SavedPlayback & {
  /** When the reply came: `dataUpdatedAt` of its query. Without it, the reply counts as old. */
  readAt?: number;
};

/** How long a tap waits for the service. After that, the place known on this device is used. */
const PATIENCE_MS = 2000;

/**
 * Where an episode goes on, in seconds. A place that was heard here and not sent yet comes first. Otherwise the newer
 * one is used: the place heard here, or `known`.
 */
export function findEpisodePlace(book: PlaceBook, episodeId: string | null, known?: KnownPlace | null): number {
  const heard = findPlace(book, episodeId);
  const isNewest = heard && (!known || heard.confirmedAt === null || heard.confirmedAt >= (known.readAt ?? 0));
  if (!isNewest) return known ? resolveEpisodeResumeTime({ ...known, completed: known.completed ?? false }) : 0;
  return heard.isOver ? 0 : heard.time;
}

/** Asks the service for the place of an episode. Null if it doesn't answer in time. */
export async function askForPlace(
  { apiClient, clock }: Pick<PlayerHost, 'apiClient' | 'clock'>,
  episodeId: string,
): Promise<(KnownPlace & { readAt: number }) | null> {
  const readAt = clock.now();
  const params = { path: { episodeId }, query: {} };
  try {
    const { data: detail } = await answerWithin(clock, PATIENCE_MS, (signal) =>
      apiClient.GET('/api/no-auth/episodes/{episodeId}/detail', { params, signal }),
    );
    return { time: 0, ...detail.playback, completed: detail.completed ?? false, readAt };
  } catch {
    return null;
  }
}
