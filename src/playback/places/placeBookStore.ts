import { noteFailure } from '@/core/noteFailure';
import { EMPTY_BOOK, mergeBooks, parsePlaceBook, type PlaceBook } from './placeBook';

/** Keeps one value for each account. */
export type PlaceStorage = {
  read: (userId: string) => Promise<unknown>;
  write: (userId: string, book: PlaceBook) => Promise<void>;
};

export type PlaceBookStore = ReturnType<typeof createPlaceBookStore>;

/** The place book of the signed-in account: in memory for every question, stored with every change. */
export function createPlaceBookStore(storage: PlaceStorage, onChange: (book: PlaceBook) => void) {
  let userId: string | null = null;
  let book = EMPTY_BOOK;
  let reading: Promise<void> = Promise.resolve();
  let isRead = true;

  /** A failed write is repeated by the next one, which holds the whole book. */
  const store = () => {
    if (userId !== null && isRead) storage.write(userId, book).catch((error) => noteFailure('places: store', error));
  };

  async function read(account: string): Promise<void> {
    const stored = parsePlaceBook(await storage.read(account).catch((error) => noteFailure('places: read', error)));
    if (account !== userId) return;
    const hasNews = book !== EMPTY_BOOK;
    book = mergeBooks(book, stored);
    isRead = true;
    if (hasNews) store();
    onChange(book);
  }

  return {
    get book() {
      return book;
    },
    getUserId: () => userId,
    /** Turns to the book of another account. */
    open(account: string | null): void {
      if (account === userId) return;
      userId = account;
      book = EMPTY_BOOK;
      isRead = account === null;
      onChange(book);
      reading = account === null ? Promise.resolve() : read(account);
    },
    /** Resolves once the stored book is there. */
    whenRead: () => reading,
    update(change: (book: PlaceBook) => PlaceBook): void {
      const changed = change(book);
      if (changed === book || userId === null) return;
      book = changed;
      store();
      onChange(book);
    },
  };
}
