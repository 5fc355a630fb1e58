export type RowLayout = { y: number; height: number; isHeightMeasured?: boolean };

/** What the scroller needs of the list. */
export type ScrollableList = {
  getLayout: (index: number) => RowLayout | undefined;
  computeVisibleIndices: () => { startIndex: number; endIndex: number };
  getFirstItemOffset: () => number;
  getWindowSize: () => { height: number };
  /** The size of all rows together. */
  getChildContainerDimensions: () => { height: number };
  getAbsoluteLastScrollOffset: () => number;
  scrollToOffset: (to: { offset: number; animated: boolean }) => void;
  /** Draws and measures the rows that stand at an offset, before anything scrolls there. */
  drawAt: (offset: number) => void;
};
