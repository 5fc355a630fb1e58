import type { SavedPlayback } from '@/core/client/records/common';
import { ScopeEndedError } from '@/core/scope';
import { resolveEpisodeResumeTime } from '../playbackItem';
import type { PlayerHost } from '../player/PlayerHost';
import { answerWithin } from '@/core/answerWithin';
import { findPlace, type PlaceBook } from './placeBook';

/** The place of an episode in a reply of the service. */
export type KnownPlace = SavedPlayback & {
  /** When the reply came: `dataUpdatedAt` of its query. Without it, the reply counts as old. */
  readAt?: number;
};

/** The same, just read. */
export type ReadPlace = KnownPlace & { readAt: number; seq: number };

/** How long a tap waits for the service. After that, the place known on this device is used. */
const PATIENCE_MS = 2000;

/**
 * Where an episode goes on, in seconds. A place that was heard here and not sent yet comes first. Otherwise the newer
 * one is used: the place heard here, or `known`.
 */
export function findEpisodePlace(book: PlaceBook, episodeId: string | null, known?: KnownPlace | null): number {
  const heard = findPlace(book, episodeId);
  const isHeardNewest = heard && (!known || heard.confirmedAt === null || heard.confirmedAt >= (known.readAt ?? 0));
  // The service may know the place before it knows that the episode was heard to its end.
  const isAtEnd = heard?.isOver && (isHeardNewest || Math.trunc(known!.time) === Math.trunc(heard.time));
  if (isAtEnd) return 0;
  if (isHeardNewest) return heard.time;
  return known ? resolveEpisodeResumeTime({ ...known, completed: known.completed ?? false }) : 0;
}

/**
 * Asks the service for the place of an episode, after `prepare`. Null if it doesn't answer in time. Rejects only when the
 * account is left.
 */
export async function askForPlace(
  { apiClient, clock }: Pick<PlayerHost, 'apiClient' | 'clock'>,
  episodeId: string,
  prepare: () => Promise<void>,
): Promise<ReadPlace | null> {
  const params = { path: { episodeId }, query: {} };
  try {
    return await answerWithin(clock, PATIENCE_MS, async (signal) => {
      await prepare();
      const readAt = clock.now();
      const { data: detail } = await apiClient.GET('/api/no-auth/episodes/{episodeId}/detail', { params, signal });
      const { completed, episode, playback } = detail;
      return { time: 0, ...playback, completed: completed ?? false, readAt, seq: episode.Seq };
    });
  } catch (error) {
    if (error instanceof ScopeEndedError) throw error;
    return null;
  }
}
