import type { ScrollableList } from './scrollableList';

const GUESSED_HEIGHT = 200;
const WINDOW_HEIGHT = 600;
const HEADER_HEIGHT = 90;

/** A list as the screen has it: a row's height is guessed until it was drawn once. */
export function createTestList(heights: number[], onDrawn: (list: ScrollableList) => void) {
  const drawn = new Set<number>();
  let offset = 0;
  let drawnOffset = 0;
  const heightOf = (index: number) => (drawn.has(index) ? heights[index]! : GUESSED_HEIGHT);
  const getTop = (index: number) => heights.slice(0, index).reduce((sum, _, at) => sum + heightOf(at), 0);
  const getRange = (at: number) => {
    const rows = heights.map((_, index) => ({ index, top: HEADER_HEIGHT + getTop(index) - at }));
    const visible = rows.filter(({ index, top }) => top + heightOf(index) > 0 && top < WINDOW_HEIGHT);
    return { startIndex: visible[0]?.index ?? -1, endIndex: visible.at(-1)?.index ?? -2 };
  };
  /** Draws what stands at the offset, and again while true heights bring other rows into the window. */
  const draw = (at: number) => {
    drawnOffset = at;
    for (let before = -1; before !== drawn.size;) {
      before = drawn.size;
      const { startIndex, endIndex } = getRange(at);
      for (let index = startIndex; index <= endIndex; index++) drawn.add(index);
    }
  };
  const list: ScrollableList = {
    getLayout: (index) => ({ y: getTop(index), height: heightOf(index), isHeightMeasured: drawn.has(index) }),
    computeVisibleIndices: () => getRange(drawnOffset),
    getFirstItemOffset: () => HEADER_HEIGHT,
    getWindowSize: () => ({ height: WINDOW_HEIGHT }),
    getChildContainerDimensions: () => ({ height: getTop(heights.length) }),
    getAbsoluteLastScrollOffset: () => offset,
    scrollToOffset: (to) => {
      offset = to.offset;
      draw(offset);
    },
    drawAt: (at) => {
      const before = drawn.size;
      draw(at);
      if (drawn.size > before) queueMicrotask(() => onDrawn(list));
    },
  };
  return {
    open: () => {
      draw(0);
      onDrawn(list);
    },
    /** Where a row stands in the window. */
    getPlace: (index: number) => HEADER_HEIGHT + getTop(index) - offset,
    /** Brings a row to this place. What is drawn on the way may move it, so it takes two steps. */
    bringTo: (place: number, index: number) => {
      for (let step = 0; step < 2; step++) {
        list.scrollToOffset({ offset: HEADER_HEIGHT + getTop(index) - place, animated: false });
      }
    },
    scrollTo: (to: number) => list.scrollToOffset({ offset: to, animated: false }),
  };
}
