import type { SQLiteDatabase, SQLiteOpenOptions } from 'expo-sqlite';
import { DamagedDatabaseError, isDamage, renameDamagedFile } from './damagedDatabase';
import { offlineAndPlayback } from './migrations/offlineAndPlayback';
import { pendingClipDuration } from './migrations/pendingClipDuration';
import { pendingClips } from './migrations/pendingClips';
import { createPromiseChain } from './promiseChain';
import { inTransaction } from './transaction';

export const DATABASE_NAME = 'sonivex.db';
export const DATABASE_VERSION = 6;
/** Each root opens its own connection. Otherwise one root would write into transactions of the other. */
export const DATABASE_OPTIONS: SQLiteOpenOptions = { useNewConnection: true };

const migrations = [offlineAndPlayback, pendingClips, pendingClipDuration];

const openings = createPromiseChain();

/**
 * Migrates the file of a new connection to the current version. On failure, closes the connection and throws. If both
 * roots open at once, the second waits here: SQLite can change the journal mode only while no other connection is in
 * use, and may fail at once.
 */
export function initializeDatabase(database: SQLiteDatabase): Promise<void> {
  return openings(async () => {
    try {
      await prepare(database);
    } catch (error) {
      await database.closeAsync().catch(() => {}); // only the first error matters
      throw isDamage(error) ? new DamagedDatabaseError(String(error)) : error;
    }
  });
}

/** After a `DamagedDatabaseError`: renames the file, so that the app starts with a new one. */
export function setDamagedDatabaseAside(): Promise<void> {
  return openings(async () => renameDamagedFile(DATABASE_NAME));
}

async function prepare(database: SQLiteDatabase): Promise<void> {
  // These settings belong to the connection, not to the file.
  await database.execAsync('PRAGMA busy_timeout = 5000; PRAGMA foreign_keys = ON');
  // If a newer app has written the file, leave it unchanged.
  if ((await readVersion(database)) >= DATABASE_VERSION) return;

  // The file keeps this mode. It cannot be set in a transaction, so it comes first. If the app is killed here, the next
  // start repeats it.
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
