import { useEffect, useState } from 'react';
import { hostReady } from '@/platform/host';

let isHostReady = hostReady === null;

/** False while a browser opens its storage. Always true on a phone. */
export function useHostReady(): boolean {
  const [isReady, setIsReady] = useState(isHostReady);
  const [error, setError] = useState<unknown>(null);
  useEffect(() => {
    if (isReady) return;
    hostReady?.then(() => {
      isHostReady = true;
      setIsReady(true);
    }, setError);
  }, [isReady]);
  if (error) throw error;
  return isReady;
}
