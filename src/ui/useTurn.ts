import { useEffect, useState } from 'react';

const waiting: (() => void)[] = [];

function startNext(): void {
  waiting.shift()?.();
  if (waiting.length > 0) requestAnimationFrame(startNext);
}

/**
 * Gives one part of the page after another its turn to be drawn, one a frame: all at once would keep the finger waiting.
 * True from its turn on. A part that isn't ready doesn't stand in the queue.
 */
export function useTurn(isReady: boolean): boolean {
  const [hasTurn, setTurn] = useState(false);
  const isWaiting = isReady && !hasTurn;
  useEffect(() => {
    if (!isWaiting) return;
    const start = () => setTurn(true);
    waiting.push(start);
    if (waiting.length === 1) requestAnimationFrame(startNext);
    return () => {
      const place = waiting.indexOf(start);
      if (place >= 0) waiting.splice(place, 1);
    };
  }, [isWaiting]);
  return hasTurn;
}
