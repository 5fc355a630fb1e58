import { systemClock, type Clock } from './clock';

import { noteFailure } from '@/core/noteFailure';
export type AccountChange = { previousUserId: string | null; userId: string | null };
type AccountChangeListener = (change: AccountChange) => void;

const listeners = new Set<AccountChangeListener>();

/** Calls `listener` whenever another account (or none) is signed in, so that it drops what belongs to the old one. */
export function registerAccountReset(listener: AccountChangeListener): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

export function notifyAccountChanged(previousUserId: string | null, userId: string | null): void {
  if (previousUserId === userId) return;
  for (const listener of [...listeners]) {
    try {
      listener({ previousUserId, userId });
    } catch (error) {
      // The other services still have to clean up.
      noteFailure('account change', error);
    }
  }
}

const farewells = new Set<() => Promise<unknown>>();
/** The longest time that a sign-out waits for the service. After that the button would seem broken. */
const FAREWELL_MS = 1500;

/** Runs `task` before each sign-out, while the service still takes what belongs to the account. */
export function registerBeforeSignOut(task: () => Promise<unknown>): () => void {
  farewells.add(task);
  return () => {
    farewells.delete(task);
  };
}

/** Resolves when all tasks have ended or failed, or when the longest time has passed. */
export async function prepareSignOut(clock: Clock = systemClock): Promise<void> {
  let cancelLimit = () => {};
  const limit = new Promise<void>((resolve) => (cancelLimit = clock.after(FAREWELL_MS, resolve)));
  await Promise.race([Promise.allSettled([...farewells].map((task) => task())), limit]);
  cancelLimit();
}
