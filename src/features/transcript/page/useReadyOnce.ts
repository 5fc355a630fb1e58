import { useEffect, useRef } from 'react';
import { useLatestCallbacks } from '@/ui/rendering/useLatestCallbacks';

const LIMIT_MS = 1000;

/** Whoever waits for the page hears of it once, and waits no longer than a second. */
export function useReadyOnce(onReady: (() => void) | undefined): () => void {
  const isTold = useRef(false);
  const { tell } = useLatestCallbacks({
    tell: () => {
      if (!isTold.current) onReady?.();
      isTold.current = true;
    },
  });
  useEffect(() => {
    const timer = setTimeout(tell, LIMIT_MS);
    return () => clearTimeout(timer);
  }, [tell]);
  return tell;
}
