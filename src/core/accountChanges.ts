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
