import { useState, type ReactNode } from 'react';
import type { SharedValue } from 'react-native-reanimated';
import { PagedList, type PagedListProps } from '@/ui/lists/PagedList';
import { createLibraryMemory, type LibraryViewKind } from './librarySession';

/** Where a list of the library stands: under the Library's header, or on a page of its own. */
export type LibraryFrame = {
  scrollY: SharedValue<number>;
  topInset: number;
  header?: ReactNode;
  maxWidth?: number;
};

type LibraryListProps<Row> = Omit<PagedListProps<Row>, 'memory' | 'resetKey' | keyof LibraryFrame> & {
  kind: LibraryViewKind;
  frame: LibraryFrame;
  /** What the listener chose to see: with other choices the list starts at its top. */
  choices: readonly unknown[];
};

/** A list that returns to the row where it was left. */
export function LibraryList<Row>({ kind, frame, choices, ...props }: LibraryListProps<Row>) {
  const [memory] = useState(() => createLibraryMemory(kind));
  return <PagedList<Row> {...props} {...frame} memory={memory} resetKey={JSON.stringify(choices)} />;
}
