import { SQLiteProvider } from 'expo-sqlite';
import { createContext, useContext, type ReactNode } from 'react';
import { DATABASE_OPTIONS, initializeDatabase } from './appDatabase';
import { useDatabaseName } from './useDatabaseName';

const Content = createContext<ReactNode>(null);

/**
 * Opens and migrates the app's database for one root, before its children render. `useSQLiteContext` gives the
 * connection. If the file can't be opened, the error is thrown here, for the root's error screen.
 */
export function AppDatabaseProvider({ children }: { children: ReactNode }) {
  const databaseName = useDatabaseName();
  if (!databaseName) return null;
  return (
    <Content.Provider value={children}>
      <SQLiteProvider databaseName={databaseName} options={DATABASE_OPTIONS} onInit={initializeDatabase}>
        <CurrentContent />
      </SQLiteProvider>
    </Content.Provider>
  );
}

/** SQLiteProvider never updates its children. They come through a context instead. */
function CurrentContent() {
  return useContext(Content);
}
