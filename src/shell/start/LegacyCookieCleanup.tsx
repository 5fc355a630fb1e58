/*
 * Deletes old cookies when the app starts and records this in the local preferences of the device.
 * The component only starts the work and draws nothing.
 */
import type { SQLiteDatabase } from 'expo-sqlite';
import { useEffect } from 'react';
import { useDatabase } from '@/core/database/AppDatabaseProvider';
import { DEVICE_SCOPE, getLocalPreference, setLocalPreference } from '@/core/preferences/localPreferences';
import { noteFailure } from '@/core/noteFailure';
import { clearCookies } from '@/platform/cookies';

/**
 * The stored key. With another name, each device would clear its cookies once more.
 */
const CLEARED = 'network.legacy-cookies-cleared';

/** Earlier versions signed in with cookies. They are deleted once. After a failure the next start tries again. */
export async function clearLegacyCookiesOnce(database: SQLiteDatabase): Promise<void> {
  if ((await getLocalPreference(database, DEVICE_SCOPE, CLEARED)) === true) return;
  await clearCookies();
  // Must come after the clearing: if that rejects, this line is skipped and the mark stays unset.
  await setLocalPreference(database, DEVICE_SCOPE, CLEARED, true);
}

export function LegacyCookieCleanup() {
  const database = useDatabase();
  useEffect(() => {
    // A failure is only noted, so the app goes on without waiting for the cleanup.
    clearLegacyCookiesOnce(database).catch((error) => noteFailure('start: clear old cookies', error));
  }, [database]);
  return null;
}
