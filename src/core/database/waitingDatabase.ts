import { openDatabaseAsync, type SQLiteDatabase } from 'expo-sqlite';
import { DATABASE_NAME, DATABASE_OPTIONS, initializeDatabase } from './appDatabase';

/** All that the app asks of a connection. */
type Call = 'execAsync' | 'getAllAsync' | 'getFirstAsync' | 'runAsync';

/**
 * A connection to the app's file that can be used before the file is open: each call waits for that, and fails with it.
 * So the first screen doesn't wait for the file, which a browser opens more slowly than it loads the rest.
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

  /** Opens the file; gives the function that closes it. */
  function open(onError: (error: unknown) => void): () => void {
    const opening = openFile();
    opening.then(end.resolve, end.reject);
    opening.catch(onError);
    return () => {
      opening.then((open) => open.closeAsync()).catch(() => {}); // a file that never opened, or is closed already
    };
  }
  return { database, open };
}

async function openFile(): Promise<SQLiteDatabase> {
  const database = await openDatabaseAsync(DATABASE_NAME, DATABASE_OPTIONS);
  await initializeDatabase(database);
  return database;
}
