/** How far an open row is moved. */
export const ACTION_WIDTH = 88;
/** Touches this close to the window's left edge belong to the system's back gesture. */
export const EDGE_GUARD = 20;
const LOOK_AHEAD_SECONDS = 0.1;

/** 1: the leading action, revealed by a move to the right; -1: the trailing one; 0: none. */
export type SwipeSide = 1 | -1 | 0;

export function limitSwipe(offset: number, hasLeading: boolean, hasTrailing: boolean): number {
  'worklet';
  if (offset > 0) return hasLeading ? offset : 0;
  return hasTrailing ? offset : 0;
}

/** The side whose action runs when the finger lifts here. */
export function getArmedSide(offset: number, rowWidth: number): SwipeSide {
  'worklet';
  const threshold = Math.max(0.5 * rowWidth, 2 * ACTION_WIDTH);
  if (offset >= threshold) return 1;
  return offset <= -threshold ? -1 : 0;
}

/** The side on which a released row stays open, judged by where its speed would carry it. */
export function getOpenSide(offset: number, velocity: number, hasLeading: boolean, hasTrailing: boolean): SwipeSide {
  'worklet';
  const projected = offset + LOOK_AHEAD_SECONDS * velocity;
  if (hasLeading && offset > 0 && projected > ACTION_WIDTH / 2) return 1;
  return hasTrailing && offset < 0 && projected < -ACTION_WIDTH / 2 ? -1 : 0;
}
