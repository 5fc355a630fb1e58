import type { SQLiteDatabase } from 'expo-sqlite';

/** One migration. A released one never changes, so it holds names and values as texts, not as constants of the app. */
export type Migration = {
  /** The version of the file once the step is done. */
  version: number;
  /** Runs inside the transaction that also writes the version. */
  run: (database: SQLiteDatabase) => Promise<void>;
};

export async function hasColumn(database: SQLiteDatabase, table: string, column: string): Promise<boolean> {
  const found = await database.getFirstAsync('SELECT 1 FROM pragma_table_info(?) WHERE name = ?', table, column);
  return found !== null;
}
