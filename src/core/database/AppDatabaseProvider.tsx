import type { SQLiteDatabase } from 'expo-sqlite';
import { createContext, useContext, useEffect, useState, type ReactNode } from 'react';
import { useHostReady } from './useHostReady';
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
