import { SQLiteProvider } from 'expo-sqlite';
import { createContext, useContext, type ReactNode } from 'react';
import { DATABASE_OPTIONS, initializeDatabase } from './appDatabase';
import { useDatabaseName } from './useDatabaseName';

const Content = createContext<ReactNode>(null);

/**
 * The app's database for one root, open and migrated before anything inside renders. `useSQLiteContext` gives the
 * connection. A file that can't be opened throws here, for the root's error screen.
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

/** SQLiteProvider keeps the children of its first render, so the current ones reach it from outside. */
function CurrentContent() {
  return useContext(Content);
}
