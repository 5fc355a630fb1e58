import type { SQLiteDatabase } from 'expo-sqlite';
import { runInOrder } from '@/core/database/transaction';
import type { PreferenceKey } from './preferenceKeys';

/** The scope of values that belong to the device, whoever is signed in. Any other scope is a user id. */
export const DEVICE_SCOPE = '__device__';
/** The scope of the one account value that is also kept while nobody is signed in. */
export const ANONYMOUS_SCOPE = 'anonymous';

/**
 * The stored value; null if there is none or it is no JSON. An older app may have written it, so check it before use.
 */
export async function getLocalPreference(
  database: SQLiteDatabase,
  scope: string,
  key: PreferenceKey,
): Promise<unknown> {
  const row = await runInOrder(database, () =>
    database.getFirstAsync<{ value_json: string }>(
      'SELECT value_json FROM local_preferences WHERE user_id = ? AND key = ?',
      scope,
      key,
    ),
  );
  try {
    return row && JSON.parse(row.value_json);
  } catch {
    return null;
  }
}

export async function setLocalPreference(
  database: SQLiteDatabase,
  scope: string,
  key: PreferenceKey,
  value: unknown,
): Promise<void> {
  const valueJson = JSON.stringify(value); // at once, since the caller may change the object before it is written
  await runInOrder(database, () =>
    database.runAsync(
      `INSERT INTO local_preferences (user_id, key, value_json, updated_at) VALUES (?, ?, ?, ?)
       ON CONFLICT (user_id, key) DO UPDATE SET value_json = excluded.value_json, updated_at = excluded.updated_at`,
      scope,
      key,
      valueJson,
      Date.now(),
    ),
  );
}

export async function deleteLocalPreference(
  database: SQLiteDatabase,
  scope: string,
  key: PreferenceKey,
): Promise<void> {
  await runInOrder(database, () =>
    database.runAsync('DELETE FROM local_preferences WHERE user_id = ? AND key = ?', scope, key),
  );
}

/**
 * For platforms where something outside the app can change a preference. On this one nothing can, so the listener is
 * never called.
 */
export function subscribeLocalPreference(
  _scope: string,
  _key: PreferenceKey,
  _listener: (value: unknown) => void,
): () => void {
  return () => {};
}
