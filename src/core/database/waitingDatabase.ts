import { openDatabaseAsync, type SQLiteDatabase } from 'expo-sqlite';
import { DATABASE_NAME, DATABASE_OPTIONS, initializeDatabase } from './appDatabase';

/** The functions of a connection that the app uses. */
type Call = 'execAsync' | 'getAllAsync' | 'getFirstAsync' | 'runAsync';

/**
 * A connection that can be used before its file is open. Each call waits until it is open, and fails if it can't be
 * opened. So the first screen doesn't wait for the file, which takes long in a browser.
 */
export function createWaitingDatabase() {
  let end: { resolve: (database: SQLiteDatabase) => void; reject: (error: unknown) => void };
  const opened = new Promise<SQLiteDatabase>((resolve, reject) => (end = { resolve, reject }));

  const whenOpen =
    (name: Call) =>
    async (...values: unknown[]) => {
      const database = await opened;
      return (database[name] as (...values: unknown[]) => Promise<unknown>)(...values);
    };
  const database = {
    execAsync: whenOpen('execAsync'),
    getAllAsync: whenOpen('getAllAsync'),
    getFirstAsync: whenOpen('getFirstAsync'),
    runAsync: whenOpen('runAsync'),
  } as unknown as SQLiteDatabase;

  /** Opens the file. Returns a function that closes it. */
  function open(onError: (error: unknown) => void): () => void {
    const opening = openFile();
    opening.then(end.resolve, end.reject);
    opening.catch(onError);
    return () => {
      opening.then((open) => open.closeAsync()).catch(() => {}); // it was never opened, or is already closed
    };
  }
  return { database, open };
}

async function openFile(): Promise<SQLiteDatabase> {
  const database = await openDatabaseAsync(DATABASE_NAME, DATABASE_OPTIONS);
  await initializeDatabase(database);
  return database;
}
