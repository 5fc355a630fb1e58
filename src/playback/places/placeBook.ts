import { z } from 'zod';
import { onFirstUse } from '@/core/onFirstUse';

/** Where an episode was heard last, as far as this device knows. */
export type HeardPlace = {
  episodeId: string;
  /** The service's reports name the episode by it. */
  seq: number | null;
  /** Seconds. */
  time: number;
  /** Seconds; null while unknown. */
  duration: number | null;
  /** It was heard to the end, and begins anew. */
  isOver?: boolean;
  /** Milliseconds since the epoch. */
  heardAt: number;
  /** When the service had the place, in milliseconds since the epoch. Null: it must still be told. */
  confirmedAt: number | null;
};

/** What one account heard on this device, and what the service must still be told of it. Never changed in place. */
export type PlaceBook = {
  /** The newest first. */
  places: HeardPlace[];
  /** Ids of episodes that were heard to the end. */
  toComplete: string[];
  /** Seqs of episodes that are over, and must leave the head of the queue. */
  toAdvance: number[];
};

export const EMPTY_BOOK: PlaceBook = { places: [], toComplete: [], toAdvance: [] };
const CAPACITY = 200;

export const findPlace = ({ places }: PlaceBook, episodeId: string | null): HeardPlace | null =>
  places.find((place) => place.episodeId === episodeId) ?? null;

export const getUnsentPlaces = ({ places }: PlaceBook): HeardPlace[] =>
  places.filter(({ confirmedAt }) => confirmedAt === null);

// Every change gives a new book, or the same one when there is nothing to change.

/** Notes a place that was heard here. The service isn't told the same second twice. */
export function writePlace(book: PlaceBook, heard: Omit<HeardPlace, 'confirmedAt'>): PlaceBook {
  const before = findPlace(book, heard.episodeId);
  const isSameSecond = before !== null && Math.trunc(before.time) === Math.trunc(heard.time);
  const confirmedAt = isSameSecond ? before.confirmedAt : null;
  // Also after the phone's clock was set back, a later place is the newer one.
  const heardAt = Math.max(heard.heardAt, (before?.heardAt ?? 0) + 1);
  const place = { ...heard, heardAt, confirmedAt };
  return { ...book, places: limit([place, ...book.places.filter((other) => other !== before)]) };
}

/** Confirmed places give way first. */
function limit(places: HeardPlace[]): HeardPlace[] {
  if (places.length <= CAPACITY) return places;
  const last = places.filter(({ confirmedAt }) => confirmedAt !== null).at(-1) ?? places.at(-1);
  return places.filter((place) => place !== last);
}

/** The service has taken `sent`. An episode that was heard on meanwhile is still to be told. */
export const confirmPlace = (book: PlaceBook, sent: HeardPlace, confirmedAt: number): PlaceBook =>
  book.places.includes(sent) ? replace(book, sent, { ...sent, confirmedAt }) : book;

/** The service was given `time` together with an edit of the queue. What it was told before may be lost, so it is told again. */
export function doubtPlace(book: PlaceBook, seq: number, time: number): PlaceBook {
  const place = book.places.find((known) => known.seq === seq);
  const isSame = !place || place.confirmedAt === null || Math.trunc(place.time) === Math.trunc(time);
  return isSame ? book : replace(book, place, { ...place, confirmedAt: null });
}

/**
 * Takes over what the service knows of an episode: another device may have gone on. `readAt` is when the reply was
 * asked for. A reply from before the last confirmation doesn't know yet what was heard here.
 */
export function learnPlace(
  book: PlaceBook,
  { episodeId, time }: { episodeId: string; time: number },
  readAt: number,
): PlaceBook {
  const before = findPlace(book, episodeId);
  if (before === null) {
    const place = { episodeId, seq: null, time, duration: null, heardAt: readAt, confirmedAt: readAt };
    return time > 0 ? { ...book, places: limit([place, ...book.places]) } : book;
  }
  const isOlder = before.confirmedAt === null || before.confirmedAt >= readAt;
  if (isOlder || Math.trunc(before.time) === Math.trunc(time)) return book;
  return replace(book, before, { ...before, time, isOver: false, confirmedAt: readAt });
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

/** Puts together what was noted while the stored book was still being read, and that book. */
export function mergeBooks(newer: PlaceBook, stored: PlaceBook): PlaceBook {
  const known = new Set(newer.places.map(({ episodeId }) => episodeId));
  return {
    places: [...newer.places, ...stored.places.filter(({ episodeId }) => !known.has(episodeId))],
    toComplete: [...new Set([...stored.toComplete, ...newer.toComplete])],
    toAdvance: [...new Set([...stored.toAdvance, ...newer.toAdvance])],
  };
}

// Fields that come later must be optional here: a book of today has to open.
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

/** An empty book when nothing was stored, or nothing that can be read. */
export const parsePlaceBook = (stored: unknown): PlaceBook =>
  (stored !== null && storedBook.safeParse(stored).data) || EMPTY_BOOK;
