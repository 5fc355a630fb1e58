import { useEffect, useState } from 'react';

const waiting: (() => void)[] = [];

function startNext(): void {
  waiting.shift()?.();
  if (waiting.length > 0) requestAnimationFrame(startNext);
}

/** The first frame is the one that draws the page itself, so the first part comes in the frame after it. */
const startAfterNextFrame = () => requestAnimationFrame(() => requestAnimationFrame(startNext));

/**
 * Draws the parts of a page one after another, one in each frame, so that the page reacts to touches in between.
 * Returns true from the part's turn on. Parts that are not ready do not wait in the queue.
 */
export function useTurn(isReady = true): boolean {
  const [hasTurn, setTurn] = useState(false);
  const isWaiting = isReady && !hasTurn;
  useEffect(() => {
    if (!isWaiting) return;
    const start = () => setTurn(true);
    waiting.push(start);
    if (waiting.length === 1) startAfterNextFrame();
    return () => {
      const place = waiting.indexOf(start);
      if (place >= 0) waiting.splice(place, 1);
    };
  }, [isWaiting]);
  return hasTurn;
}
