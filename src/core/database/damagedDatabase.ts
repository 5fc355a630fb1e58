/** The file of the app's database is damaged, and SQLite can't read it any more. */
export class DamagedDatabaseError extends Error {
  override name = 'DamagedDatabaseError';
}

/** Compares the message of SQLite, since the phone gives no error code. */
export const isDamage = (error: unknown): boolean => /malformed|not a database/.test(String(error));
