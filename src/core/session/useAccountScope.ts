import { useState, useSyncExternalStore } from 'react';
import { getAccountScope, registerAccountReset } from '@/core/accountChanges';
import type { Scope } from '@/core/scope';

/** The scope of the signed-in account. Renders again when that account is left. */
export const useAccountScope = (): Scope => useSyncExternalStore(registerAccountReset, getAccountScope);

/** For a page that belongs to one account: true once the account that opened it is left. */
export function useIsAccountLeft(): boolean {
  const account = useAccountScope();
  const [openedBy] = useState(account);
  return account !== openedBy;
}
