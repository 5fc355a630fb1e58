import type { SQLiteDatabase } from 'expo-sqlite';
import { createPromiseChain, type PromiseChain } from './promiseChain';

const chains = new WeakMap<SQLiteDatabase, PromiseChain>();

function chainOf(database: SQLiteDatabase): PromiseChain {
  let chain = chains.get(database);
  if (!chain) chains.set(database, (chain = createPromiseChain()));
  return chain;
}

/**
 * Runs the task in one transaction. It is committed when the task resolves, and rolled back when it throws.
 * Transactions of one connection wait for each other, since a second BEGIN would fail.
 *
 * The task must not wait for `inTransaction`, `runInOrder` or `setLocalPreference`: they wait for the task.
 */
export function inTransaction<Result>(database: SQLiteDatabase, task: () => Promise<Result>): Promise<Result> {
  return chainOf(database)(() => runTransaction(database, task));
}

/**
 * Runs a statement after the earlier writes of its connection, and outside their transactions. For each write, because
 * the phone runs statements on several threads and may change their order, and a rollback may undo a foreign write. For
 * each read that must see what was written just before.
 */
export function runInOrder<Result>(database: SQLiteDatabase, run: () => Promise<Result>): Promise<Result> {
  return chainOf(database)(run);
}

async function runTransaction<Result>(database: SQLiteDatabase, task: () => Promise<Result>): Promise<Result> {
  // Takes the write lock at once. A plain BEGIN takes it at the first write, and fails there if the other root has
  // written after the first read of this transaction.
  await database.execAsync('BEGIN EXCLUSIVE');
  try {
    const result = await task();
    await database.execAsync('COMMIT');
    return result;
  } catch (error) {
    // After some errors, such as a full disk, SQLite has already rolled back. Only the first error matters.
    await database.execAsync('ROLLBACK').catch(() => {});
    throw error;
  }
}
