import type { SQLiteDatabase, SQLiteOpenOptions } from 'expo-sqlite';
import { DamagedDatabaseError, isDamage, renameDamagedFile } from './damagedDatabase';
import { offlineAndPlayback } from './migrations/offlineAndPlayback';
import { pendingClipDuration } from './migrations/pendingClipDuration';
import { pendingClips } from './migrations/pendingClips';
import { createPromiseChain } from './promiseChain';
import { inTransaction } from './transaction';

export const DATABASE_NAME = 'sonivex.db';
export const DATABASE_VERSION = 6;
/** Each root opens a connection of its own, so that neither writes into the other's transactions. */
export const DATABASE_OPTIONS: SQLiteOpenOptions = { useNewConnection: true };

const migrations = [offlineAndPlayback, pendingClips, pendingClipDuration];

const openings = createPromiseChain();

/**
 * Brings a freshly opened connection's file to the current version, or closes the connection and throws. When both roots
 * open at once, the second waits here: SQLite changes the journal mode only while nobody else uses the file, and may
 * fail at once instead of waiting.
 */
export function initializeDatabase(database: SQLiteDatabase): Promise<void> {
  return openings(async () => {
    try {
      await prepare(database);
    } catch (error) {
      await database.closeAsync().catch(() => {}); // the first error is the one to tell
      throw isDamage(error) ? new DamagedDatabaseError(String(error)) : error;
    }
  });
}

/** After a `DamagedDatabaseError`: keeps the file under another name, so that the app can start with a new one. */
export function setDamagedDatabaseAside(): Promise<void> {
  return openings(async () => renameDamagedFile(DATABASE_NAME));
}

async function prepare(database: SQLiteDatabase): Promise<void> {
  // Both belong to the connection, not to the file.
  await database.execAsync('PRAGMA busy_timeout = 5000; PRAGMA foreign_keys = ON');
  // A file of a newer app stays as it is.
  if ((await readVersion(database)) >= DATABASE_VERSION) return;

  // Kept in the file from now on. Not possible inside a transaction, hence first: a kill after it repeats it.
  await database.execAsync('PRAGMA journal_mode = WAL');
  for (const migration of migrations)
    await inTransaction(database, async () => {
      if ((await readVersion(database)) >= migration.version) return;
      await migration.run(database);
      await database.execAsync(`PRAGMA user_version = ${migration.version}`);
    });
}

async function readVersion(database: SQLiteDatabase): Promise<number> {
  const row = await database.getFirstAsync<{ user_version: number }>('PRAGMA user_version');
  return row?.user_version ?? 0;
}
