import type { Clock } from '@/core/clock';
import type { TranscriptItem } from '@/core/content/transcriptItems';
import { getTranscriptJumpTop } from './jumpPosition';
import { createKeyboardScroll } from './keyboardScroll';
import { createListScroller, type Jump, type ScrollerHost } from './listScroller';
import type { RowLayout } from './scrollableList';
import type { ReaderFacts } from './readerState';
import { getTranscriptPositionAnchor } from './readingPosition';
import { createTextOffsets } from './textOffsets';
import { findTopSentence, getRowTop, type TopSentence } from './topSentence';

/** The width of the page, and the areas covered by headers and tools, in points. */
type ReaderLayout = { width: number; topInset: number; jumpTopLimit: number; footerHeight: number };

type ReadingWindowHost = Omit<ScrollerHost, 'getTop'> & {
  clock: Clock;
  getFacts: () => Pick<ReaderFacts, 'chapters' | 'text'>;
};

export type ReadingWindow = ReturnType<typeof createReadingWindow>;

/** Finds the visible rows, and scrolls to others. */
export function createReadingWindow({ clock, getFacts, ...host }: ReadingWindowHost) {
  let layout: ReaderLayout = { width: 0, topInset: 0, jumpTopLimit: 0, footerHeight: 0 };
  let topSentence: TopSentence | null = null;
  /** The list was brought back to `topSentence` and not moved since: it counts, however often the page turns. */
  let isTopKept = false;
  let notes = 0;
  const textOffsets = createTextOffsets();
  const scrollByKey = createKeyboardScroll(clock);
  const { getList, ...scroller } = createListScroller({
    ...host,
    getTop: ({ getTop, index, viewPosition = 'follow', viewOffset = 0 }, row, windowHeight) => {
      const { chapters, text } = getFacts();
      const itemHeight = row.isHeightMeasured ? row.height : 0;
      if (getTop) return getTop(itemHeight);
      return getTranscriptJumpTop({
        itemHeight,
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
    jump(jump: Jump) {
      isTopKept = false;
      scroller.jump(jump);
    },
    stop() {
      isTopKept = false;
      scroller.stop();
    },
    hasList: () => getList() !== null,
    /** Returns the layout before. */
    setLayout(next: ReaderLayout): ReaderLayout {
      const before = layout;
      layout = next;
      return before;
    },
    handleTextOffset: textOffsets.set,

    /** The reading place to store. */
    getAnchor: () => findInSight((...place) => getTranscriptPositionAnchor(...place, layout.topInset)),

    /** Remembers the sentence at the top. The next frame shows whether the rows have only moved, or are new ones. */
    noteTopSentence() {
      const own = ++notes;
      host.onNextFrame(() => {
        if (own !== notes || isTopKept) return;
        topSentence = findInSight((item, { y, height }, firstItemOffset, scrollOffset) =>
          scrollOffset > 1
            ? findTopSentence(item, y + firstItemOffset - scrollOffset - layout.jumpTopLimit, height)
            : null,
        );
      });
    },

    /** After rows or their width have changed: brings the remembered sentence to the top again. */
    returnToTopSentence() {
      notes++;
      const top = topSentence;
      const { items, locations } = getFacts().text;
      const location = locations.find(({ sentence }) => sentence?.originalIndex === top?.originalIndex);
      const item = location && items[location.itemIndex];
      if (!top || item?.kind !== 'transcript') return;
      const getTop = (rowHeight: number) => layout.jumpTopLimit + getRowTop(item, top, rowHeight);
      scroller.jump({ index: location!.itemIndex, animated: false, getTop });
      isTopKept = true;
    },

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
