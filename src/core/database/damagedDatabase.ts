import { File } from 'expo-file-system';
import { defaultDatabaseDirectory } from 'expo-sqlite';

/** The file of the app's database is damaged, and SQLite can't read it any more. */
export class DamagedDatabaseError extends Error {
  override name = 'DamagedDatabaseError';
}

/** Compares the message of SQLite, since the phone gives no error code. */
export const isDamage = (error: unknown): boolean => /malformed|not a database/.test(String(error));

/** Renames the file, so that a new one is created. No connection may be open. */
export function renameDamagedFile(databaseName: string): void {
  const directory = `file://${defaultDatabaseDirectory}`;
  new File(directory, databaseName).moveSync(new File(directory, `damaged-${databaseName}`), { overwrite: true });
}
