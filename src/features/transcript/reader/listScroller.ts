import { glide, land } from './jumpMotion';
import { shouldAnimateTranscriptJump, type ViewPosition } from './jumpPosition';
import type { RowLayout, ScrollableList } from './scrollableList';

export type Jump = {
  index: number;
  /** Only a jump to a row near the visible ones can be seen as a movement. */
  animated?: boolean;
  viewPosition?: ViewPosition;
  viewOffset?: number;
  /** The wanted distance between the upper edges of window and row, in place of a view position. */
  getTop?: (rowHeight: number) => number;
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

  function start(jump: Jump, animated: boolean) {
    const own = run;
    const move = animated ? glide : land;
    move({
      list: list!,
      isCurrent: () => own === run,
      getTarget: () => getTarget(jump),
      scrollTo: (offset) => {
        onJump(offset);
        list!.scrollToOffset({ offset, animated });
      },
      onNextFrame,
      onDrawn: (task) => void (afterDrawing = task),
      onLanded: () => {
        setLocating(false);
        onReady();
      },
    });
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
        start(jump, animated);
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
      if (isFirst && queued) start(queued, false);
      else if (isFirst) {
        if (firstOffset > 0) list.scrollToOffset({ offset: firstOffset, animated: false });
        onReady();
      }
      queued = null;
      afterDrawing?.();
    },
  };
}
