import type { SQLiteDatabase } from 'expo-sqlite';
import { offlineAndPlayback } from './migrations/offlineAndPlayback';
import { pendingClipDuration } from './migrations/pendingClipDuration';
import { pendingClips } from './migrations/pendingClips';
import { inTransaction } from './transaction';

export const DATABASE_VERSION = 6;

const migrations = [offlineAndPlayback, pendingClips, pendingClipDuration];

/** Sets up a new connection, and brings its file to the current version. */
export async function migrateDatabase(database: SQLiteDatabase): Promise<void> {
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

/** The version stands in the file's header. The list of tables is read too, so that damage behind the header shows. */
async function readVersion(database: SQLiteDatabase): Promise<number> {
  const row = await database.getFirstAsync<{ user_version: number }>(
    'SELECT user_version, (SELECT count(*) FROM sqlite_master) FROM pragma_user_version',
  );
  return row?.user_version ?? 0;
}
