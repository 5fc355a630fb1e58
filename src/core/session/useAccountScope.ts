import { useEffect, useState, useSyncExternalStore } from 'react';
import { getAccountScope, registerAccountReset } from '@/core/accountChanges';
import type { Scope } from '@/core/scope';
import { useAuth } from './AuthProvider';

/** The scope of the signed-in account. Renders again when that account is left. */
export const useAccountScope = (): Scope => useSyncExternalStore(registerAccountReset, getAccountScope);

/** For a page that belongs to one account: true once the account that opened it is left. */
export function useIsAccountLeft(): boolean {
  const account = useAccountScope();
  const [openedBy] = useState(account);
  return account !== openedBy;
}

/**
 * Calls `open` with the signed-in account (null for nobody) once it is known, and with each next one before anything is
 * drawn for it. `open` may get the same account twice.
 */
export function useAccountOpener(open: (userId: string | null) => unknown): void {
  const { initialized, user } = useAuth();
  const userId = user?.id ?? null;
  useEffect(() => registerAccountReset((change) => void open(change.userId)), [open]);
  useEffect(() => {
    if (initialized) open(userId);
  }, [initialized, open, userId]);
}
