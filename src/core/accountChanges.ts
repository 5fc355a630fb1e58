import { noteFailure } from '@/core/noteFailure';
import { answerWithin } from './answerWithin';
import { systemClock, type Clock } from './clock';
import { createScope, type Scope } from './scope';

type AccountChange = { previousUserId: string | null; userId: string | null };
type AccountChangeListener = (change: AccountChange) => void;

const listeners = new Set<AccountChangeListener>();

/** Calls `listener` whenever another account (or none) is signed in, so that it drops what belongs to the old one. */
export function registerAccountReset(listener: AccountChangeListener): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

let account = createScope();

/**
 * Lasts until the signed-in account is left. Take it before the first `await`: what was begun for one account ends with
 * it. Requests, questions and notices take it by themselves. What begins while nobody is signed in goes on after the
 * sign-in.
 */
export const getAccountScope = (): Scope => account;

export function notifyAccountChanged(previousUserId: string | null, userId: string | null): void {
  if (previousUserId === userId) return;
  if (previousUserId !== null) {
    const left = account;
    account = createScope();
    left.end();
  }
  for (const listener of [...listeners]) {
    try {
      listener({ previousUserId, userId });
    } catch (error) {
      // The other services still have to clean up.
      noteFailure('account change', error);
    }
  }
}

const signOutTasks = new Set<() => Promise<unknown>>();
/** If a sign-out took longer, its button would seem dead. */
const SIGN_OUT_LIMIT_MS = 1500;

/** Runs `task` before each sign-out, while the service still accepts the account's requests. */
export function registerBeforeSignOut(task: () => Promise<unknown>): () => void {
  signOutTasks.add(task);
  return () => {
    signOutTasks.delete(task);
  };
}

/** Runs the tasks. Resolves when all have ended, or after 1.5 s. */
export async function prepareSignOut(clock: Clock = systemClock): Promise<void> {
  const run = () => Promise.allSettled([...signOutTasks].map((task) => task()));
  await answerWithin(clock, SIGN_OUT_LIMIT_MS, run).catch((error) => noteFailure('sign-out: send what is left', error)); // it is sent after the next sign-in
}
