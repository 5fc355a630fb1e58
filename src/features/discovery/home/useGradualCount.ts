import { startTransition, useEffect, useState } from 'react';

/** Counts up to `total`, one a frame. Whatever is built by it comes in short steps, between which the finger is heard. */
export function useGradualCount(total: number): number {
  const [count, setCount] = useState(1);
  useEffect(() => {
    if (count >= total) return;
    const frame = requestAnimationFrame(() => startTransition(() => setCount(count + 1)));
    return () => cancelAnimationFrame(frame);
  }, [count, total]);
  return count;
}
