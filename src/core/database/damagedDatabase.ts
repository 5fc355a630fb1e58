import { File } from 'expo-file-system';
import { defaultDatabaseDirectory } from 'expo-sqlite';

/** SQLite can't read the app's file any more, and never will. */
export class DamagedDatabaseError extends Error {
  override name = 'DamagedDatabaseError';
}

/** SQLite's own words: the phone passes no error code on. */
export const isDamage = (error: unknown): boolean => /malformed|not a database/.test(String(error));

/** Renames the file, so that the next opening starts a new one. No connection may be open. */
export function renameDamagedFile(databaseName: string): void {
  const directory = `file://${defaultDatabaseDirectory}`;
  new File(directory, databaseName).moveSync(new File(directory, `damaged-${databaseName}`), { overwrite: true });
}
