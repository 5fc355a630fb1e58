import type { StoreApi } from 'zustand/vanilla';
import type { PlaceSaver } from './placeSaver';
import type { ReaderFacts, ReaderState } from './readerState';
import type { ReadingWindow } from './readingWindow';

/** What the parts of a reader share. */
export type ReaderCore = {
  store: StoreApi<ReaderState>;
  getFacts: () => ReaderFacts;
  window: ReadingWindow;
  saver: PlaceSaver;
};
