import type { StoreApi } from 'zustand/vanilla';
import type { PlaceSaver } from './placeSaver';
import type { ReaderFacts, ReaderState } from './readerState';
import type { ReadingWindow } from './readingWindow';

/** Shared by all parts of a reader. */
export type ReaderCore = {
  store: StoreApi<ReaderState>;
  getFacts: () => ReaderFacts;
  window: ReadingWindow;
  saver: PlaceSaver;
};
