import { useEffect, useState } from 'react';
import { hostReady } from '@/platform/host';
import { DATABASE_NAME } from './appDatabase';

let isHostReady = hostReady === null;

/** The name of the file. Null while a browser still opens its storage; never null on a phone. */
export function useDatabaseName(): string | null {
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
  return isReady ? DATABASE_NAME : null;
}
