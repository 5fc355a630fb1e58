import { useCallback, useState, type ReactNode } from 'react';
import { useFocusEffect } from 'expo-router';
import type { SharedValue } from 'react-native-reanimated';
import type { Pages } from '@/core/client/usePages';
import { subscribeAppState } from '@/platform/appState';
import { PagedList, type PagedListProps } from '@/ui/lists/PagedList';
import { useSameFunctions } from '@/ui/rendering/useSameFunctions';
import { createLibraryMemory, type LibraryViewKind } from './librarySession';

/** Where a list of the library stands: under the Library's header, or on a page of its own. */
export type LibraryFrame = {
  scrollY: SharedValue<number>;
  topInset: number;
  topGap?: number;
  /** False for a kind of the Library tab while another one is shown. */
  isShown?: boolean;
  header?: ReactNode;
  maxWidth?: number;
};

type LibraryListProps<Row> = Omit<PagedListProps<Row>, 'memory' | 'pages' | 'resetKey' | keyof LibraryFrame> & {
  kind: LibraryViewKind;
  pages: Pages<unknown>;
  frame: LibraryFrame;
  /** What the listener chose to see: with other choices the list starts at its top. */
  choices: readonly unknown[];
};

/** A list that returns to the row where it was left, and that is up to date when the listener returns to it. */
export function LibraryList<Row>({ kind, frame, choices, pages, ...props }: LibraryListProps<Row>) {
  const { isShown = true, ...place } = frame;
  const [memory] = useState(() => createLibraryMemory(kind));
  useReturn(pages.refetchIfOld, isShown);
  return <PagedList<Row> {...props} {...place} memory={memory} pages={pages} resetKey={JSON.stringify(choices)} />;
}

/** The Library tab stays alive under other pages and while the phone sleeps. `onReturn` is called when it is seen again. */
function useReturn(onReturn: () => void, isShown: boolean) {
  const { notice } = useSameFunctions({ notice: onReturn });
  useFocusEffect(
    useCallback(() => {
      if (!isShown) return;
      notice();
      return subscribeAppState((state) => state === 'active' && notice());
    }, [isShown, notice]),
  );
}
