import { useEffect, useState } from 'react';
import { hostReady } from '@/platform/host';

let isHostReady = hostReady === null;

/** False while the browser still opens its storage. On the phone there is nothing to wait for. */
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
