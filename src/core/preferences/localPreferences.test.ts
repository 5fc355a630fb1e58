/*
 * Stores, reads and deletes preferences in an initialized database, a new one for each test. The
 * later tests replace or interrupt the database calls, to check that reads and writes keep their
 * call order and that a transaction which fails takes no unrelated write with it.
 */
import { openDatabaseAsync, type SQLiteDatabase } from 'expo-sqlite';
import { initializeDatabase } from '@/core/database/appDatabase';
import { inTransaction } from '@/core/database/transaction';
import { resetDatabases } from '../../../test/expoSqliteNative';
import { DEVICE_SCOPE, deleteLocalPreference, getLocalPreference, setLocalPreference } from './localPreferences';

let database: SQLiteDatabase;
beforeEach(async () => {
  database = await openDatabaseAsync('preferences.db');
  await initializeDatabase(database);
});
afterEach(resetDatabases);

// Each row is wrapped in an array because `test.each` spreads it into arguments: `[[]]` passes one
// empty array. A stored null reads the same as a missing value.
test.each([[1.5], [{ at: 1, build: '7' }], [[]], [false], [null]])('%j comes back as it was stored', async (value) => {
  await setLocalPreference(database, DEVICE_SCOPE, 'appUpdate.android.snooze', value);
  expect(await getLocalPreference(database, DEVICE_SCOPE, 'appUpdate.android.snooze')).toEqual(value);
});

test('each account and the device have their own value of a key', async () => {
  await setLocalPreference(database, DEVICE_SCOPE, 'transcript.position.e1', 'device');
  await setLocalPreference(database, 'ann', 'transcript.position.e1', 'ann');
  await deleteLocalPreference(database, DEVICE_SCOPE, 'transcript.position.e1');
  expect(await getLocalPreference(database, DEVICE_SCOPE, 'transcript.position.e1')).toBeNull();
  expect(await getLocalPreference(database, 'ann', 'transcript.position.e1')).toBe('ann');
});

test('a text that is no JSON reads as nothing', async () => {
  // Written with plain SQL, since `setLocalPreference` stores only what `JSON.stringify` returns
  // and could not produce this text.
  await database.runAsync("INSERT INTO local_preferences VALUES ('ann', 'playback-owner', '{', 1)");
  expect(await getLocalPreference(database, 'ann', 'playback-owner')).toBeNull();
});

test('a read gives the last of several quick writes, though the phone finishes statements in any order', async () => {
  const run = database.runAsync.bind(database) as (...args: unknown[]) => Promise<never>;
  let delay = 20;
  database.runAsync = async (...args: unknown[]) => {
    // The first write waits 10 ms, the next ones not at all. If they were not queued, the first
    // would finish last and leave 1 as the stored value.
    await new Promise((resolve) => setTimeout(resolve, (delay -= 10)));
    return run(...args);
  };
  const writes = [1, 2, 3].map((rate) => setLocalPreference(database, 'ann', 'playback-owner', rate));
  // The read starts while the writes are still pending, and it is not delayed itself, so only the
  // queue keeps it behind them.
  expect(await getLocalPreference(database, 'ann', 'playback-owner')).toBe(3);
  await Promise.all(writes);
});

test('a write during a transaction that fails is kept', async () => {
  let write: Promise<void> | undefined;
  await inTransaction(database, async () => {
    // Started inside the transaction but awaited after it. If it ran as part of the transaction,
    // the delete or the rollback would remove the value.
    write = setLocalPreference(database, 'ann', 'episode-queue-v1', ['e1']);
    await database.execAsync('DELETE FROM local_preferences');
    throw new Error('cancelled');
  }).catch(() => {});
  await write;
  expect(await getLocalPreference(database, 'ann', 'episode-queue-v1')).toEqual(['e1']);
});
