import { useEffect, useMemo, useState } from 'react';

/** More rows than any window shows. The list itself draws the others when they come near the window. */
const FIRST_ROWS = 8;
/** Above this time between two frames, the phone is busy with the last rows. */
const LATE_FRAME_MS = 24;

/**
 * Gives the first rows of a list in portions, one in each frame, so that the list answers touches in between. A slow
 * phone gets one row a frame, a fast one soon gets all.
 */
export function useFirstRows<Row>(rows: readonly Row[], isAtOnce: boolean): readonly Row[] {
  // A list that has its rows already draws itself first.
  const [count, setCount] = useState(isAtOnce ? Infinity : rows.length > 0 ? 0 : 1);
  const isEmpty = rows.length === 0;
  const [wasEmpty, setWasEmpty] = useState(isEmpty);
  if (isEmpty !== wasEmpty) {
    setWasEmpty(isEmpty);
    // Another tab or filter loads its rows. They come in portions too.
    if (isEmpty) setCount(1);
  }
  const isGrowing = rows.length > 0 && count < Infinity;
  useEffect(() => {
    if (!isGrowing) return;
    let portion = 1;
    let lastFrame = -Infinity;
    let frame = requestAnimationFrame(function grow(now) {
      portion = now - lastFrame < LATE_FRAME_MS ? 2 * portion : 1;
      lastFrame = now;
      setCount((shown) => (shown + portion >= FIRST_ROWS ? Infinity : shown + portion));
      frame = requestAnimationFrame(grow);
    });
    return () => cancelAnimationFrame(frame);
  }, [isGrowing]);
  return useMemo(() => (count < rows.length ? rows.slice(0, count) : rows), [count, rows]);
}
