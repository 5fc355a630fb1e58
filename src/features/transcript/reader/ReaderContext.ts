import { createContext, useContext } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/react/shallow';
import type { ReaderState, SelectionTarget } from './readerState';
import type { TranscriptReader } from './transcriptReader';

/** What rows, tools and sheets of a transcript page share. None of it changes while the page is open. */
type ReaderPage = {
  reader: TranscriptReader;
  /** Absent where the episode can't be played. */
  onPlay?: (playingSeconds: number) => void;
  /** Opens the menu at the place of the tap. */
  chooseAt: (target: SelectionTarget, event: GestureResponderEvent) => void;
};

export const ReaderContext = createContext<ReaderPage | null>(null);

export function useReaderPage(): ReaderPage {
  const page = useContext(ReaderContext);
  if (!page) throw new Error('useReaderPage must be used inside a transcript page');
  return page;
}

/** Renders the caller only when what it picks changes. */
export function useReaderState<Picked>(pick: (state: ReaderState) => Picked): Picked {
  return useStore(useReaderPage().reader.store, useShallow(pick));
}
