import type { Clock } from '@/core/clock';
import type { TranscriptItem } from '@/core/content/transcriptItems';
import { getTranscriptJumpTop } from './jumpPosition';
import { createKeyboardScroll } from './keyboardScroll';
import { createListScroller, type RowLayout, type ScrollerHost } from './listScroller';
import type { ReaderFacts } from './readerState';
import { getTranscriptPositionAnchor } from './readingPosition';
import { createTextOffsets } from './textOffsets';

/** What the page covers or keeps free, in points. */
type ReaderLayout = { topInset: number; jumpTopLimit: number; footerHeight: number };

type ReadingWindowHost = Omit<ScrollerHost, 'getTop'> & {
  clock: Clock;
  getFacts: () => Pick<ReaderFacts, 'chapters' | 'text'>;
};

export type ReadingWindow = ReturnType<typeof createReadingWindow>;

/** Knows which rows are in sight, and brings others there. */
export function createReadingWindow({ clock, getFacts, ...host }: ReadingWindowHost) {
  let layout: ReaderLayout = { topInset: 0, jumpTopLimit: 0, footerHeight: 0 };
  const textOffsets = createTextOffsets();
  const scrollByKey = createKeyboardScroll(clock);
  const { getList, ...scroller } = createListScroller({
    ...host,
    getTop: ({ index, viewPosition = 'follow', viewOffset = 0 }, row, windowHeight) => {
      const { chapters, text } = getFacts();
      return getTranscriptJumpTop({
        itemHeight: row.isHeightMeasured ? row.height : 0,
        // The chapter's pill leaves a paragraph room for its header.
        textOffset: chapters.length > 0 ? 0 : textOffsets.get(text.items[index]!),
        topLimit: layout.jumpTopLimit,
        viewOffset,
        viewPosition,
        windowHeight,
      });
    },
  });

  /** The first thing that `read` finds, from the upper edge of the window down. */
  function findInSight<Found>(
    read: (item: TranscriptItem, row: RowLayout, firstItemOffset: number, scrollOffset: number) => Found | null,
  ): Found | null {
    const list = getList();
    if (!list) return null;
    const { startIndex, endIndex } = list.computeVisibleIndices();
    for (let index = Math.max(0, startIndex); index <= endIndex; index++) {
      const item = getFacts().text.items[index];
      const row = list.getLayout(index);
      const found = item && row && read(item, row, list.getFirstItemOffset(), list.getAbsoluteLastScrollOffset());
      if (found) return found;
    }
    return null;
  }

  return {
    ...scroller,
    hasList: () => getList() !== null,
    setLayout: (next: ReaderLayout) => void (layout = next),
    handleTextOffset: textOffsets.set,

    /** Where the reader is. */
    getAnchor: () => findInSight((...place) => getTranscriptPositionAnchor(...place, layout.topInset)),

    /** The first item that reaches below the floating tools. */
    getFirstItem: () =>
      findInSight((item, { y, height }, firstItemOffset, scrollOffset) =>
        y + height + firstItemOffset - scrollOffset > layout.jumpTopLimit ? item : null,
      ),

    scrollByKeyboard(distance: number) {
      const list = getList();
      if (list) scrollByKey(list, distance, layout.footerHeight);
    },
  };
}
