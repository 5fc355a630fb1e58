import { useEffect, useRef } from 'react';
import { useSameFunctions } from '@/ui/rendering/useSameFunctions';

const LIMIT_MS = 1000;

/** Returns a function that calls `onReady` once. After a second it is called in any case. */
export function useReadyOnce(onReady: (() => void) | undefined): () => void {
  const isTold = useRef(false);
  const { tell } = useSameFunctions({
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
