import { noteFailure } from '@/core/noteFailure';
import { EMPTY_BOOK, mergeBooks, parsePlaceBook, type PlaceBook } from './placeBook';

/** Stores one book for each account. */
type PlaceStorage = {
  read: (userId: string) => Promise<unknown>;
  write: (userId: string, book: PlaceBook) => Promise<void>;
  now: () => number;
};

export type PlaceBookStore = ReturnType<typeof createPlaceBookStore>;

/** The place book of the signed-in account. It is kept in memory, and stored after every change. */
export function createPlaceBookStore(storage: PlaceStorage, onChange: (book: PlaceBook) => void) {
  let userId: string | null = null;
  let book = EMPTY_BOOK;
  let reading: Promise<void> = Promise.resolve();
  let isRead = true;
  let isWriteDue = false;

  /** Each write stores the whole book. So a failed write is made up for by the next one. */
  function write(): void {
    if (isWriteDue && isRead && userId !== null) {
      storage.write(userId, book).catch((error) => noteFailure('places: store', error));
    }
    isWriteDue = false;
  }

  /** Changes of the same moment are stored in one write. So a kill can't separate them. */
  function change(changed: PlaceBook): void {
    book = changed;
    if (!isWriteDue) void Promise.resolve().then(write);
    isWriteDue = true;
    onChange(book);
  }

  async function read(account: string): Promise<void> {
    const found = await storage.read(account).catch((error) => noteFailure('places: read', error));
    if (account !== userId) return;
    const stored = parsePlaceBook(found, storage.now());
    isRead = true;
    if (book === EMPTY_BOOK) onChange((book = stored));
    else change(mergeBooks(book, stored));
  }

  return {
    get book() {
      return book;
    },
    /** Closes the book and opens that of `account`. */
    open(account: string | null): void {
      if (account === userId) return;
      write();
      userId = account;
      isRead = account === null;
      onChange((book = EMPTY_BOOK));
      reading = account === null ? Promise.resolve() : read(account);
    },
    /** Resolves when the stored book has been read. */
    whenRead: () => reading,
    update(getChanged: (book: PlaceBook) => PlaceBook): void {
      const changed = getChanged(book);
      if (changed !== book && userId !== null) change(changed);
    },
  };
}
