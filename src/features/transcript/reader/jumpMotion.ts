import type { ScrollableList } from './scrollableList';

/** A jump under way. */
type Motion = {
  list: ScrollableList;
  /** False after another jump has begun. */
  isCurrent: () => boolean;
  /** The scroll offset to reach. It changes while rows are measured. Null if the row is gone. */
  getTarget: () => number | null;
  scrollTo: (offset: number) => void;
  onNextFrame: (task: () => void) => void;
  /** Runs the task each time the list has drawn rows, until another task or null is given. */
  onDrawn: (task: (() => void) | null) => void;
  onLanded: () => void;
};

/** A far row's place is estimated until it is drawn. A jump gives up after this many frames. */
const MOST_FRAMES = 60;
/** Limits the work if rows keep changing their height. */
const MOST_DRAWS = 12;

/**
 * Goes there at once. The rows are drawn first, and again where their true heights move the target; only then the list
 * scrolls. All of that happens before the next frame is shown, so that the reader never sees an empty window.
 */
export function land({ list, isCurrent, getTarget, scrollTo, onNextFrame, onDrawn, onLanded }: Motion) {
  let draws = 0;
  let isDrawing = true;

  const settle = (hasDrawn: boolean) => {
    const target = isCurrent() ? getTarget() : null;
    if (target === null) return;
    list.drawAt(target);
    isDrawing = !(hasDrawn && isWindowMeasured(list)) && draws++ < MOST_DRAWS;
    onDrawn(isDrawing ? () => settle(true) : null);
    if (!isDrawing) scrollTo(target);
  };
  /** Rows that were laid out since then may have moved the target a little. */
  const check = (framesLeft: number, before: number | null) => {
    if (!isCurrent()) return;
    const target = getTarget();
    if (target === null || framesLeft === 0 || (!isDrawing && target === before)) {
      onDrawn(null);
      onLanded();
      return;
    }
    settle(true);
    onNextFrame(() => check(framesLeft - 1, target));
  };
  settle(false);
  onNextFrame(() => check(MOST_FRAMES, null));
}

/** True when no visible row has an estimated height. */
function isWindowMeasured(list: ScrollableList): boolean {
  const { startIndex, endIndex } = list.computeVisibleIndices();
  for (let index = startIndex; index <= endIndex; index++) {
    if (!list.getLayout(index)?.isHeightMeasured) return false;
  }
  return true;
}

/** Scrolls visibly. Rows that are first drawn on the way may move the target. */
export function glide({ list, isCurrent, getTarget, scrollTo, onNextFrame }: Motion) {
  let goal: number | null = null;
  let before: number | null = null;
  const follow = (framesLeft: number) => {
    const target = isCurrent() ? getTarget() : null;
    if (target === null || framesLeft === 0) return;
    const offset = list.getAbsoluteLastScrollOffset();
    if (goal !== null && Math.abs(offset - target) <= 1) return;
    const hasStopped = offset === before;
    if (goal === null || Math.abs(target - goal) > 1 || (hasStopped && framesLeft === MOST_FRAMES / 2)) {
      goal = target;
      scrollTo(goal);
    }
    before = offset;
    onNextFrame(() => follow(framesLeft - 1));
  };
  follow(MOST_FRAMES);
}
