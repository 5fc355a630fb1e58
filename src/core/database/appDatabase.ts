import type { SQLiteDatabase, SQLiteOpenOptions } from 'expo-sqlite';
import { setDatabaseFileAside } from '@/platform/databaseFile';
import { DamagedDatabaseError, isDamage } from './damagedDatabase';
import { migrateDatabase } from './migrateDatabase';
import { createPromiseChain } from './promiseChain';

export const DATABASE_NAME = 'sonivex.db';
/** Each root opens its own connection. Otherwise one root would write into transactions of the other. */
export const DATABASE_OPTIONS: SQLiteOpenOptions = { useNewConnection: true };

const openings = createPromiseChain();

/**
 * Migrates the file of a new connection to the current version. On failure, closes the connection and throws. If both
 * roots open at once, the second waits here: SQLite can change the journal mode only while no other connection is in
 * use, and may fail at once.
 */
export function initializeDatabase(database: SQLiteDatabase): Promise<void> {
  return openings(async () => {
    try {
      await migrateDatabase(database);
    } catch (error) {
      await database.closeAsync().catch(() => {}); // only the first error matters
      throw isDamage(error) ? new DamagedDatabaseError(String(error)) : error;
    }
  });
}

/** After a `DamagedDatabaseError`: renames the file, so that the app starts with a new one. */
export function setDamagedDatabaseAside(): Promise<void> {
  return openings(() => setDatabaseFileAside(DATABASE_NAME));
}
