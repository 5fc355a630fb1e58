import type { Clock } from '@/core/clock';
import type { TranscriptItem } from '@/core/content/transcriptItems';
import { getTranscriptJumpTop } from './jumpPosition';
import { createKeyboardScroll } from './keyboardScroll';
import { createListScroller, type RowLayout, type ScrollerHost } from './listScroller';
import type { ReaderFacts } from './readerState';
import { getTranscriptPositionAnchor } from './readingPosition';
import { createTextOffsets } from './textOffsets';

/** Areas covered by headers and tools, in points. */
type ReaderLayout = { topInset: number; jumpTopLimit: number; footerHeight: number };

type ReadingWindowHost = Omit<ScrollerHost, 'getTop'> & {
  clock: Clock;
  getFacts: () => Pick<ReaderFacts, 'chapters' | 'text'>;
};

export type ReadingWindow = ReturnType<typeof createReadingWindow>;

/** Finds the visible rows, and scrolls to others. */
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
        // With chapters, the whole paragraph stands below the tools, its header included.
        textOffset: chapters.length > 0 ? 0 : textOffsets.get(text.items[index]!),
        topLimit: layout.jumpTopLimit,
        viewOffset,
        viewPosition,
        windowHeight,
      });
    },
  });

  /** Calls `read` for each visible row from the top down, until it returns something. */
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

    /** The reading place to store. */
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
