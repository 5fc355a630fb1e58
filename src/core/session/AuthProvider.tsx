/*
 * Connects the account session to React. The session lives in a store outside the components; the
 * provider follows that store and publishes its state together with the sign-in operations, which
 * are created once for the module. `useAuth` reads the result in either root. A change of account
 * starts the queries over before other code hears of it.
 */
import { useEffect, useMemo, useState, type ReactNode } from 'react';
import type { Session, User } from '@supabase/auth-js';
import { createURL } from 'expo-linking';
import { useStore } from 'zustand';
import { notifyAccountChanged } from '@/core/accountChanges';
import { apiClient } from '@/core/client/apiClient';
import { queryClient } from '@/core/client/queryClient';
import { startQueriesOver } from '@/core/client/startQueriesOver';
import { createRuntimeContext } from '@/core/runtimeContext';
import { getAppState, subscribeAppState } from '@/platform/appState';
import { openAuthSessionAsync } from '@/platform/webBrowser';
import { createAccountSession } from './accountSession';
import { getSupabaseClient, sessionStorage } from './authClient';
import { createAuthOperations, type AuthOperations } from './authOperations';
import { readStoredSession } from './hostedClient';
import { revokePushRegistration } from './pushRegistration';

type AuthContextValue = Omit<AuthOperations, 'completeAuthCallback'> & {
  /** The build has the settings of a hosted authentication service. */
  configured: boolean;
  initialized: boolean;
  session: Session | null;
  user: User | null;
};

const AccountContext = createRuntimeContext<AuthContextValue>();

/**
 * `completeAuthCallback` is taken out here and exported on its own, so it can be called without
 * the context.
 */
const { completeAuthCallback, ...operations } = createAuthOperations({
  getHostedClient: getSupabaseClient,
  apiClient,
  openAuthSession: openAuthSessionAsync,
  getReturnAddress: () => createURL('oauth-callback'),
  revokePushRegistration,
  storage: sessionStorage,
});
export { completeAuthCallback };

const openAccountSession = () =>
  createAccountSession({
    client: getSupabaseClient(),
    readStoredSession: () => readStoredSession(sessionStorage),
    getAppState,
    subscribeAppState,
    // The order matters: whoever is notified may query at once, and must do so after the queries
    // of the previous account were started over.
    onAccountChanged: (previousUserId, userId) => {
      startQueriesOver(queryClient);
      notifyAccountChanged(previousUserId, userId);
    },
  });

/** Provides the account session to both roots. Mounted once, in the media root. */
export function AuthProvider({ children }: { children: ReactNode }) {
  // The function itself is passed, not its result, so React calls it for the first render and
  // keeps that session for later ones.
  const [account] = useState(openAccountSession);
  // `follow` returns the function that stops it, which React runs on unmount.
  useEffect(() => account.follow(), [account]);
  const { initialized, session } = useStore(account);
  // The operations never change, so a new value, and with it a render of the readers, comes only
  // with a new `initialized` or `session`.
  const value = useMemo<AuthContextValue>(
    () => ({
      ...operations,
      configured: getSupabaseClient() !== null,
      initialized,
      session,
      user: session?.user ?? null,
    }),
    [initialized, session],
  );
  return <AccountContext.Provider value={value}>{children}</AccountContext.Provider>;
}

export function useAuth(): AuthContextValue {
  const value = AccountContext.useValue();
  // Also thrown in the other root while no provider is mounted, because the published copy is null
  // then.
  if (!value) throw new Error('useAuth must be used inside AuthProvider');
  return value;
}
