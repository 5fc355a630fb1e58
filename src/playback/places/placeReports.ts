import { ApiError } from '@/core/client/apiError';
import { refusedAs } from '@/core/client/refusal';
import { noteFailure } from '@/core/noteFailure';
import { ScopeEndedError } from '@/core/scope';
import type { PlayerHost } from '../player/PlayerHost';
import { answerWithin } from '@/core/answerWithin';
import { confirmPlace, findPlace, forgetCompleted, getUnsentPlaces } from './placeBook';
import type { PlaceBookStore } from './placeBookStore';

/** A report without an answer counts as failed after this time. */
const REPORT_LIMIT_MS = 15_000;

/** Sends places and completions to the service. What doesn't arrive stays in the book and is sent again. */
export function createPlaceReports(
  store: PlaceBookStore,
  { apiClient, clock, getAccount }: Pick<PlayerHost, 'apiClient' | 'clock' | 'getAccount'>,
) {
  /** The reports under way, by episode id. */
  const underWay = new Map<string, Promise<void>>();

  async function report(call: (signal: AbortSignal) => Promise<unknown>): Promise<void> {
    try {
      await answerWithin(clock, REPORT_LIMIT_MS, call).catch(refusedAs('Could not sync playback progress'));
    } catch (error) {
      if (!isRefusedForGood(error)) throw error;
      noteFailure('places: report', error);
    }
  }

  /** Sends the newest place of one episode. Rejects if it doesn't arrive. */
  async function sendPlace(episodeId: string): Promise<void> {
    for (let call = underWay.get(episodeId); call; call = underWay.get(episodeId)) await call.catch(() => {});
    const place = findPlace(store.book, episodeId);
    if (!place || place.confirmedAt !== null || place.seq === null) return;
    const { duration, heardAt: updatedAt, seq, time } = place;
    const body = { duration, seq, time, updatedAt };
    const call = report((signal) => apiClient.PUT('/api/user/playlist/playing', { body, signal }));
    underWay.set(episodeId, call);
    await call.finally(() => underWay.delete(episodeId));
    store.update((book) => confirmPlace(book, place, clock.now()));
  }

  async function sendCompletion(episodeId: string): Promise<void> {
    const call = { params: { path: { episodeId } }, body: { isCompleted: true } };
    await report((signal) => apiClient.PUT('/api/user/episodes/{episodeId}/complete', { ...call, signal }));
    store.update((book) => forgetCompleted(book, episodeId));
  }

  return {
    sendPlace,
    /** Sends everything that the service doesn't have yet, the newest first. Rejects if something doesn't arrive. */
    async sendAll(): Promise<void> {
      const account = getAccount();
      await store.whenRead();
      const { book } = store;
      const calls = [
        ...getUnsentPlaces(book).map(
          ({ episodeId }) =>
            () =>
              sendPlace(episodeId),
        ),
        ...book.toComplete.map((episodeId) => () => sendCompletion(episodeId)),
      ];
      let refusal: unknown = null;
      for (const call of calls) {
        if (account.isOver()) throw new ScopeEndedError(); // the next call would be made for the next account
        await call().catch((error: unknown) => {
          if (!getApiError(error)) throw error; // without network the others would fail, too
          refusal = error;
        });
      }
      if (refusal) throw refusal;
    },
  };
}

const getApiError = (error: unknown): ApiError | null => {
  const { cause = error } = error instanceof Error ? error : {};
  return cause instanceof ApiError ? cause : null;
};

/** The service doesn't know the episode. Sending the report again would not help. */
const isRefusedForGood = (error: unknown): boolean => [400, 404, 410, 422].includes(getApiError(error)?.status ?? 0);
