import { z } from 'zod';
import { onFirstUse } from '@/core/onFirstUse';

/** The last known place of an episode. */
export type HeardPlace = {
  episodeId: string;
  /** The number of the episode in reports to the service. Null only in books of an older app. */
  seq: number | null;
  /** Seconds. */
  time: number;
  /** Seconds; null while unknown. */
  duration: number | null;
  /** The episode was heard to its end. It starts at 0 next time. */
  isOver?: boolean;
  /** By the service's clock, which compares it with the times of other devices. In milliseconds since the epoch. */
  heardAt: number;
  /** When the service had the place. Null: it must still be sent. */
  confirmedAt: number | null;
};

/** What one account heard on this device, and what must still be sent to the service. Immutable. */
export type PlaceBook = {
  /** The newest first. */
  places: HeardPlace[];
  /** Ids of episodes that were heard to the end. */
  toComplete: string[];
  /** Seqs of finished episodes that the service must still remove from the queue. */
  toAdvance: number[];
};

export const EMPTY_BOOK: PlaceBook = { places: [], toComplete: [], toAdvance: [] };
const CAPACITY = 200;

export const findPlace = ({ places }: PlaceBook, episodeId: string | null): HeardPlace | null =>
  places.find((place) => place.episodeId === episodeId) ?? null;

export const getUnsentPlaces = ({ places }: PlaceBook): HeardPlace[] =>
  places.filter(({ confirmedAt }) => confirmedAt === null);

// Every function below gives a new book, or the same one if nothing has changed.

/** Writes a place that was heard here. If the service already has this second, it isn't sent again. */
export function writePlace(book: PlaceBook, heard: Omit<HeardPlace, 'confirmedAt'>): PlaceBook {
  const before = findPlace(book, heard.episodeId);
  const isSameSecond = before !== null && Math.trunc(before.time) === Math.trunc(heard.time);
  const confirmedAt = isSameSecond ? before.confirmedAt : null;
  // If the phone's clock was set back, the later place must still be the newer one.
  const heardAt = Math.max(heard.heardAt, (before?.heardAt ?? 0) + 1);
  const place = { ...heard, heardAt, confirmedAt };
  return { ...book, places: limit([place, ...book.places.filter((other) => other !== before)]) };
}

/** Removes the oldest place if there are too many. Places that the service has go first. */
function limit(places: HeardPlace[]): HeardPlace[] {
  if (places.length <= CAPACITY) return places;
  const last = places.filter(({ confirmedAt }) => confirmedAt !== null).at(-1) ?? places.at(-1);
  return places.filter((place) => place !== last);
}

/** The service has the place `sent`. If the episode was heard on meanwhile, its new place must still be sent. */
export const confirmPlace = (book: PlaceBook, sent: HeardPlace, confirmedAt: number): PlaceBook =>
  book.places.includes(sent) ? replace(book, sent, { ...sent, confirmedAt }) : book;

/**
 * An edit of the queue has set the service's place to `time`. If the book has another place, that one is sent again.
 */
export function doubtPlace(book: PlaceBook, seq: number, time: number): PlaceBook {
  const place = book.places.find((known) => known.seq === seq);
  const isSame = !place || place.confirmedAt === null || Math.trunc(place.time) === Math.trunc(time);
  return isSame ? book : replace(book, place, { ...place, confirmedAt: null });
}

/**
 * Takes over a place from the service, because another device may have gone on. `readAt` is when the service was asked.
 * If that was before it had the last place from here, its answer is out of date and is ignored.
 */
export function learnPlace(
  book: PlaceBook,
  known: Pick<HeardPlace, 'episodeId' | 'heardAt' | 'seq' | 'time'>,
  readAt: number,
): PlaceBook {
  const before = findPlace(book, known.episodeId);
  if (before === null) {
    const place = { ...known, duration: null, confirmedAt: readAt };
    return known.time > 0 ? { ...book, places: limit([place, ...book.places]) } : book;
  }
  const isOlder = before.confirmedAt === null || before.confirmedAt >= readAt;
  if (isOlder || Math.trunc(before.time) === Math.trunc(known.time)) return book;
  const heardAt = Math.max(known.heardAt, before.heardAt); // the service ignores what seems older than it has
  return replace(book, before, { ...before, ...known, heardAt, isOver: false, confirmedAt: readAt });
}

const replace = (book: PlaceBook, before: HeardPlace, after: HeardPlace): PlaceBook => ({
  ...book,
  places: book.places.map((place) => (place === before ? after : place)),
});

export const noteCompleted = (book: PlaceBook, episodeId: string): PlaceBook =>
  book.toComplete.includes(episodeId) ? book : { ...book, toComplete: [...book.toComplete, episodeId] };

export const forgetCompleted = (book: PlaceBook, episodeId: string): PlaceBook => ({
  ...book,
  toComplete: book.toComplete.filter((id) => id !== episodeId),
});

export const notePlayed = (book: PlaceBook, seq: number): PlaceBook =>
  book.toAdvance.includes(seq) ? book : { ...book, toAdvance: [...book.toAdvance, seq] };

export const forgetPlayed = (book: PlaceBook, seqs: readonly number[]): PlaceBook =>
  book.toAdvance.some((seq) => seqs.includes(seq))
    ? { ...book, toAdvance: book.toAdvance.filter((seq) => !seqs.includes(seq)) }
    : book;

/** Adds the stored book to what was written while it was being read. */
export function mergeBooks(newer: PlaceBook, stored: PlaceBook): PlaceBook {
  const known = new Set(newer.places.map(({ episodeId }) => episodeId));
  return {
    places: [...newer.places, ...stored.places.filter(({ episodeId }) => !known.has(episodeId))],
    toComplete: [...new Set([...stored.toComplete, ...newer.toComplete])],
    toAdvance: [...new Set([...stored.toAdvance, ...newer.toAdvance])],
  };
}

// New fields must be optional here. Otherwise a book that is stored today could not be read.
const storedBook = onFirstUse(() =>
  z.object({
    places: z.array(
      z.object({
        episodeId: z.string(),
        seq: z.number().nullable(),
        time: z.number().min(0),
        duration: z.number().nullable(),
        isOver: z.boolean().optional(),
        heardAt: z.number(),
        confirmedAt: z.number().nullable(),
      }),
    ),
    toComplete: z.array(z.string()),
    toAdvance: z.array(z.number()),
  }),
);

/**
 * Gives an empty book if none was stored, or if it can't be read. If the phone's clock was fast when the service got a
 * place, that place would seem newer than all that other devices have sent since.
 */
export function parsePlaceBook(stored: unknown, now: number): PlaceBook {
  const book = (stored !== null && storedBook.safeParse(stored).data) || EMPTY_BOOK;
  const isFromFuture = ({ confirmedAt }: HeardPlace) => confirmedAt !== null && confirmedAt > now;
  if (!book.places.some(isFromFuture)) return book;
  return {
    ...book,
    places: book.places.map((place) => (isFromFuture(place) ? { ...place, confirmedAt: now } : place)),
  };
}
