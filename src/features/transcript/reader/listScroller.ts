import { shouldAnimateTranscriptJump, type ViewPosition } from './jumpPosition';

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

export type Jump = {
  index: number;
  /** Only a jump to a row near the visible ones can be seen as a movement. */
  animated?: boolean;
  viewPosition?: ViewPosition;
  viewOffset?: number;
  /** Says "Locating…" until a far row has come. */
  showLocating?: boolean;
};

export type ScrollerHost = {
  /** The wanted distance between the upper edges of window and row. */
  getTop: (jump: Jump, row: RowLayout, windowHeight: number) => number;
  setLocating: (isLocating: boolean) => void;
  /** Runs the task before the next frame is drawn. */
  onNextFrame: (task: () => void) => void;
  /** The list stands at its first place. */
  onReady: () => void;
  /** The list is about to scroll to this offset by itself. */
  onJump: (offset: number) => void;
};

/** A far row's place is estimated until it is drawn. A jump gives up after this many frames. */
const MOST_FRAMES = 60;
/** Limits the work if rows keep changing their height. */
const MOST_DRAWS = 12;

/** Takes the list to a row. Of several jumps the last one counts. */
export function createListScroller({ getTop, setLocating, onNextFrame, onReady, onJump }: ScrollerHost) {
  let list: ScrollableList | null = null;
  let queued: Jump | null = null;
  /** Where the list begins if no jump leads elsewhere. */
  let firstOffset = 0;
  /** Changes with each jump and each `stop`, so that an older jump ends itself. */
  let run = 0;
  let afterDrawing: (() => void) | null = null;

  function getTarget(jump: Jump): number | null {
    const row = list?.getLayout(jump.index);
    if (!list || !row) return null;
    const top = getTop(jump, row, list.getWindowSize().height);
    return Math.max(0, Math.round(list.getFirstItemOffset() + row.y - top));
  }

  /** True when no visible row has an estimated height. */
  function isWindowMeasured(): boolean {
    const { startIndex, endIndex } = list!.computeVisibleIndices();
    for (let index = startIndex; index <= endIndex; index++) {
      if (!list!.getLayout(index)?.isHeightMeasured) return false;
    }
    return true;
  }

  function scrollTo(offset: number, animated: boolean) {
    onJump(offset);
    list!.scrollToOffset({ offset, animated });
  }

  /**
   * Goes there at once. The rows are drawn first, and again where their true heights move the goal; only then the list
   * scrolls. All of that happens before the next frame is shown, so that the reader never sees an empty window.
   */
  function land(jump: Jump) {
    const own = run;
    let draws = 0;

    const settle = (hasDrawn: boolean) => {
      const target = own === run ? getTarget(jump) : null;
      if (target === null) return;
      list!.drawAt(target);
      if ((hasDrawn && isWindowMeasured()) || draws++ === MOST_DRAWS) {
        afterDrawing = null;
        scrollTo(target, false);
      } else {
        afterDrawing = () => settle(true);
      }
    };
    /** Rows that were laid out since then may have moved the target a little. */
    const check = (framesLeft: number, before: number | null) => {
      if (own !== run) return;
      const target = getTarget(jump);
      if (target === null || framesLeft === 0 || (afterDrawing === null && target === before)) {
        afterDrawing = null;
        setLocating(false);
        onReady();
        return;
      }
      settle(true);
      onNextFrame(() => check(framesLeft - 1, target));
    };
    settle(false);
    onNextFrame(() => check(MOST_FRAMES, null));
  }

  /** Scrolls visibly. Rows that are first drawn on the way may move the goal. */
  function glide(jump: Jump) {
    const own = run;
    let goal: number | null = null;
    let before: number | null = null;
    const follow = (framesLeft: number) => {
      const target = own === run ? getTarget(jump) : null;
      if (target === null || framesLeft === 0) return;
      const offset = list!.getAbsoluteLastScrollOffset();
      if (goal !== null && Math.abs(offset - target) <= 1) return;
      const hasStopped = offset === before;
      if (goal === null || Math.abs(target - goal) > 1 || (hasStopped && framesLeft === MOST_FRAMES / 2)) {
        goal = target;
        scrollTo(goal, true);
      }
      before = offset;
      onNextFrame(() => follow(framesLeft - 1));
    };
    follow(MOST_FRAMES);
  }

  return {
    getList: () => list,

    /** Until the list has laid its first rows out, only the last jump is kept. */
    jump(jump: Jump) {
      const own = ++run;
      if (!list) {
        queued = jump;
        return;
      }
      onNextFrame(() => {
        if (own !== run || !list) return;
        const { startIndex, endIndex } = list.computeVisibleIndices();
        const animated = shouldAnimateTranscriptJump(jump.animated ?? true, jump.index, startIndex, endIndex);
        setLocating(jump.showLocating === true && !animated);
        if (animated) glide(jump);
        else land(jump);
      });
    },

    /** For the page around the list, which keeps its header and the list in line. */
    scrollToOffset(offset: number) {
      if (list) list.scrollToOffset({ offset, animated: false });
      else firstOffset = offset;
    },

    /** The reader scrolls by hand: ends a running jump. */
    stop() {
      run++;
      queued = null;
      afterDrawing = null;
      setLocating(false);
    },

    /** To be called whenever the list has drawn and measured its rows, before they are seen. */
    handleDrawn(drawn: ScrollableList) {
      const isFirst = list === null;
      list = drawn;
      if (isFirst && queued) land(queued);
      else if (isFirst) {
        if (firstOffset > 0) list.scrollToOffset({ offset: firstOffset, animated: false });
        onReady();
      }
      queued = null;
      afterDrawing?.();
    },
  };
}

export type ListScroller = ReturnType<typeof createListScroller>;
