import {
  isAuthApiError,
  isAuthRetryableFetchError,
  type AuthError,
  type GoTrueClient,
  type SupportedStorage,
} from '@supabase/auth-js';
import type { SessionToken } from '@/core/client/authenticatedFetch';
import { hasElapsed } from '@/core/clock';
import { noteFailure } from '@/core/noteFailure';
import { forgetSession } from './hostedClient';

/** If a new token is refused too, the token is not the reason. Asking for more of them would not help. */
const RENEWAL_PAUSE_MS = 60_000;

/**
 * Reads the access token and its account, renewed if it has expired. Null when nobody is signed in.
 *
 * Give it the token that the service has `refused`. The phone may still take it for valid: its clock is slow, or the
 * session was ended on another device. Then the token is renewed, or the account is signed out.
 */
export type ReadAccess = (refused?: SessionToken) => Promise<SessionToken | null>;

export function createAccessReader(getHostedClient: () => GoTrueClient | null, storage: SupportedStorage): ReadAccess {
  let renewal = { token: '', startedAt: -Infinity, end: Promise.resolve() };

  const renew = (client: GoTrueClient, token: string): Promise<void> => {
    if (renewal.token === token) return renewal.end;
    if (!hasElapsed(RENEWAL_PAUSE_MS, renewal.startedAt)) return Promise.resolve();
    const end = renewSession(client, storage, token).catch((error) => {
      noteFailure('session: renew a refused token', error);
      // The next refusal after the pause tries again.
      if (renewal.token === token) renewal.token = '';
    });
    renewal = { token, startedAt: Date.now(), end };
    return end;
  };

  return async (refused) => {
    const client = getHostedClient();
    if (!client) return null;
    const access = await readToken(client);
    if (!refused || access?.token !== refused.token) return access;
    await renew(client, refused.token);
    return readToken(client);
  };
}

async function renewSession(client: GoTrueClient, storage: SupportedStorage, refusedToken: string): Promise<void> {
  const { error } = await client.refreshSession();
  if (!error) return;
  if (!isSessionEnded(error)) throw error;
  // Another account may have signed in meanwhile.
  const { data } = await client.getSession();
  // The client itself would keep an ended session until its token expires, and every page would fail until then.
  if (data.session?.access_token === refusedToken) await forgetSession(client, storage);
}

/** Other failures pass: no network, an answer that is not the service's, too many requests. */
const isSessionEnded = (error: AuthError) => isAuthApiError(error) && error.status !== 429;

async function readToken(client: GoTrueClient): Promise<SessionToken | null> {
  const { data, error } = await client.getSession();
  // Without network the token can't be renewed. The listener is still signed in, so the request must not be sent
  // without a token.
  if (error && isAuthRetryableFetchError(error)) throw error;
  return data.session && { token: data.session.access_token, userId: data.session.user.id };
}
