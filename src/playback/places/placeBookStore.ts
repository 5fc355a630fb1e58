import { noteFailure } from '@/core/noteFailure';
import { EMPTY_BOOK, mergeBooks, parsePlaceBook, type PlaceBook } from './placeBook';

/** Keeps one value for each account. */
export type PlaceStorage = {
  read: (userId: string) => Promise<unknown>;
  write: (userId: string, book: PlaceBook) => Promise<void>;
};

export type PlaceBookStore = ReturnType<typeof createPlaceBookStore>;

/** The place book of the signed-in account: in memory for every question, stored after every change. */
export function createPlaceBookStore(storage: PlaceStorage, onChange: (book: PlaceBook) => void) {
  let userId: string | null = null;
  let book = EMPTY_BOOK;
  let reading: Promise<void> = Promise.resolve();
  let isRead = true;
  let isWriteDue = false;

  /** A failed write is repeated by the next one, which holds the whole book. */
  function write(): void {
    if (isWriteDue && isRead && userId !== null) {
      storage.write(userId, book).catch((error) => noteFailure('places: store', error));
    }
    isWriteDue = false;
  }

  /** Changes that belong together are written together: the app may be gone a moment later. */
  function change(changed: PlaceBook): void {
    book = changed;
    if (!isWriteDue) void Promise.resolve().then(write);
    isWriteDue = true;
    onChange(book);
  }

  async function read(account: string): Promise<void> {
    const stored = parsePlaceBook(await storage.read(account).catch((error) => noteFailure('places: read', error)));
    if (account !== userId) return;
    isRead = true;
    if (book === EMPTY_BOOK) onChange((book = stored));
    else change(mergeBooks(book, stored));
  }

  return {
    get book() {
      return book;
    },
    getUserId: () => userId,
    /** Turns to the book of another account. */
    open(account: string | null): void {
      if (account === userId) return;
      write();
      userId = account;
      isRead = account === null;
      onChange((book = EMPTY_BOOK));
      reading = account === null ? Promise.resolve() : read(account);
    },
    /** Resolves once the stored book is there. */
    whenRead: () => reading,
    update(getChanged: (book: PlaceBook) => PlaceBook): void {
      const changed = getChanged(book);
      if (changed !== book && userId !== null) change(changed);
    },
  };
}
