import type { SQLiteDatabase } from 'expo-sqlite';
import { createPromiseChain, type PromiseChain } from './promiseChain';

const chains = new WeakMap<SQLiteDatabase, PromiseChain>();

/**
 * Runs the task in one transaction: committed when it resolves, rolled back when it throws. Transactions of one
 * connection wait for each other, since a second BEGIN would break the first; so never start one inside another.
 */
export function inTransaction<Result>(database: SQLiteDatabase, task: () => Promise<Result>): Promise<Result> {
  let chain = chains.get(database);
  if (!chain) chains.set(database, (chain = createPromiseChain()));
  return chain(() => runTransaction(database, task));
}

async function runTransaction<Result>(database: SQLiteDatabase, task: () => Promise<Result>): Promise<Result> {
  // Takes the write lock at once. A plain BEGIN takes it at the first write, and fails there when the other root
  // has written since the transaction's first read.
  await database.execAsync('BEGIN EXCLUSIVE');
  try {
    const result = await task();
    await database.execAsync('COMMIT');
    return result;
  } catch (error) {
    // SQLite has already rolled back after some errors, such as a full disk; the first error is the one to tell.
    await database.execAsync('ROLLBACK').catch(() => {});
    throw error;
  }
}
