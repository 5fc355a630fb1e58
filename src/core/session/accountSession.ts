import { noteFailure } from '@/core/noteFailure';
import type { GoTrueClient, Session } from '@supabase/auth-js';
import { createStore, type StoreApi } from 'zustand/vanilla';

type AccountSessionState = {
  /** The stored session was read. Before that, null does not mean that nobody is signed in. */
  initialized: boolean;
  session: Session | null;
};

type AccountSessionSources = {
  client: GoTrueClient | null;
  readStoredSession: () => Promise<Session | null>;
  getAppState: () => string;
  subscribeAppState: (listener: (state: string) => void) => () => void;
  /** Runs once for every change from one account (or none) to another. */
  onAccountChanged: (previousUserId: string | null, userId: string | null) => void;
};

type AccountSession = StoreApi<AccountSessionState> & {
  /** Follows the hosted client until the returned function is called. */
  follow: () => () => void;
};

/** The signed-in account, updated by the events of the hosted client. */
export function createAccountSession(sources: AccountSessionSources): AccountSession {
  const { client, getAppState, subscribeAppState } = sources;
  const store = createStore<AccountSessionState>(() => ({ initialized: client === null, session: null }));
  let userId: string | null = null;

  // Runs inside an event of the client. It must not wait for the client, which waits for it.
  const takeOver = (session: Session | null) => {
    const previousUserId = userId;
    userId = session?.user.id ?? null;
    store.setState({ initialized: true, session });
    if (previousUserId !== userId) sources.onAccountChanged(previousUserId, userId);
  };

  const followEvents = (hostedClient: GoTrueClient) => {
    const { data } = hostedClient.onAuthStateChange((event, session) => {
      // If the client can't renew an old session because there is no network, it starts without one and keeps the old
      // session for later.
      if (event === 'INITIAL_SESSION' && !session) return;
      takeOver(session);
    });
    return () => data.subscription.unsubscribe();
  };

  const renewInForeground = (hostedClient: GoTrueClient) => {
    const apply = (state: string) =>
      void (state === 'active' ? hostedClient.startAutoRefresh() : hostedClient.stopAutoRefresh());
    apply(getAppState());
    const endAppState = subscribeAppState(apply);
    return () => {
      endAppState();
      void hostedClient.stopAutoRefresh();
    };
  };

  const follow = () => {
    if (!client) return () => {};
    let isOver = false;
    let endings: (() => void)[] = [];
    const start = async () => {
      // Read from the store, not from the client: the client would first renew an old session, and the first screen
      // would wait for the network.
      const session = await sources.readStoredSession().catch((error) => {
        noteFailure('session: read the stored one', error);
        return null;
      });
      if (isOver) return;
      userId = session?.user.id ?? null;
      store.setState({ initialized: true, session });
      await client.initialize();
      if (!isOver) endings = [followEvents(client), renewInForeground(client)];
    };
    void start();
    return () => {
      isOver = true;
      for (const end of endings) end();
    };
  };

  return { ...store, follow };
}
