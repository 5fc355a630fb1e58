/*
 * Checks that work given to one connection runs in call order, that a failed transaction leaves no
 * rows, and that its own error reaches the caller. Every test starts with a new `note` table,
 * whose UNIQUE column lets a repeated text fail on purpose.
 */
import { openDatabaseAsync, type SQLiteDatabase } from 'expo-sqlite';
import { resetDatabases } from '../../../test/expoSqliteNative';
import { inTransaction, runInOrder } from './transaction';

let database: SQLiteDatabase;
beforeEach(async () => {
  database = await openDatabaseAsync('notes.db');
  await database.execAsync('CREATE TABLE note (text TEXT UNIQUE)');
});
// The table is created without IF NOT EXISTS, so one left over would fail the next setup.
afterEach(resetDatabases);

const add = (text: string) => database.runAsync('INSERT INTO note VALUES (?)', text);
const readNotes = async () =>
  (await database.getAllAsync<{ text: string }>('SELECT text FROM note')).map((note) => note.text);

test('transactions that start together run one after another, and a failed one loses only its own rows', async () => {
  const results = await Promise.allSettled([
    inTransaction(database, () => add('first')),
    inTransaction(database, async () => {
      await add('second');
      // 'first' is already committed by now, so this insert is refused and the rollback takes
      // 'second' with it.
      await add('first');
    }),
    runInOrder(database, () => add('third')),
    inTransaction(database, () => add('fourth')),
  ]);
  expect(results.map((result) => result.status)).toEqual(['fulfilled', 'rejected', 'fulfilled', 'fulfilled']);
  expect(await readNotes()).toEqual(['first', 'third', 'fourth']);
});

test('the error of the transaction is thrown, not that of the rollback', async () => {
  const ended = inTransaction(database, async () => {
    // Ends the transaction early, so the later ROLLBACK in `runTransaction` has nothing to undo
    // and fails.
    await database.execAsync('ROLLBACK');
    throw new Error('database or disk is full');
  });
  await expect(ended).rejects.toThrow('database or disk is full');
  // BEGIN would fail here if the connection were still inside a transaction.
  await expect(inTransaction(database, () => add('next'))).resolves.toBeDefined();
});
