import type { SQLiteDatabase } from 'expo-sqlite';
import { createContext, useContext, useEffect, useState, type ReactNode } from 'react';
import { hostReady } from '@/platform/host';
import { createWaitingDatabase } from './waitingDatabase';

const DatabaseContext = createContext<SQLiteDatabase | null>(null);

/**
 * The app's database for one root. Children render at once. Their calls wait until the file is open and migrated.
 * If the file can't be opened, the error is thrown here, for the root's error screen.
 */
export function AppDatabaseProvider({ children }: { children: ReactNode }) {
  const [{ database, open }] = useState(createWaitingDatabase);
  const [error, setError] = useState<unknown>(null);
  const isHostReady = useHostReady();
  useEffect(() => (isHostReady ? open(setError) : undefined), [isHostReady, open]);
  if (error) throw error;
  return isHostReady && <DatabaseContext value={database}>{children}</DatabaseContext>;
}

export function useDatabase(): SQLiteDatabase {
  const database = useContext(DatabaseContext);
  if (!database) throw new Error('useDatabase must be used inside AppDatabaseProvider');
  return database;
}

let isHostReady = hostReady === null;

/** False while a browser opens its storage. Always true on a phone. */
function useHostReady(): boolean {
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
