import { GoTrueClient, type Session, type SupportedStorage } from '@supabase/auth-js';
import type { SendRequest } from '@/core/client/guardedFetch';
import { withRequestTimeout } from '@/core/client/requestLimits';

export const AUTH_REQUEST_TIMEOUT_MS = 20_000;
const SESSION_KEY = 'sonivex.session';

export type HostedService = {
  url: string;
  publishableKey: string;
  storage: SupportedStorage;
  fetch?: SendRequest;
};

/** The client of the hosted authentication service, which keeps the session and renews its token. */
export function createHostedClient({
  url,
  publishableKey,
  storage,
  fetch = (request) => globalThis.fetch(request),
}: HostedService): GoTrueClient {
  return new GoTrueClient({
    url: `${url}/auth/v1`,
    headers: { apikey: publishableKey, Authorization: `Bearer ${publishableKey}` },
    fetch: withRequestTimeout(withWordlessFailures(fetch), () => AUTH_REQUEST_TIMEOUT_MS),
    storage,
    storageKey: SESSION_KEY,
    persistSession: true,
    detectSessionInUrl: false,
    flowType: 'pkce',
    // The account session starts and stops it with the app's foreground; on its own it would run on behind.
    autoRefreshToken: false,
  });
}

/**
 * Of a failed request the client hands on only the message, which the listener then reads. "Failed to fetch" and the
 * reply of a broken server are not for people: without a message the screens find their own words.
 */
const withWordlessFailures =
  (send: SendRequest): SendRequest =>
  async (request) => {
    const response = await send(request).catch((cause: unknown) => {
      throw new Error('', { cause });
    });
    if (response.status >= 500) throw new Error('', { cause: response.status });
    return response;
  };

/** The session as the last run or event left it, without asking the network whether it still holds. */
export async function readStoredSession(storage: SupportedStorage): Promise<Session | null> {
  const text = await storage.getItem(SESSION_KEY);
  const session: Partial<Session> | null = text === null ? null : JSON.parse(text);
  // The client drops a session that lacks one of these, without a word.
  const isWhole = session?.user?.id && session.access_token && session.refresh_token && session.expires_at;
  return isWhole ? (session as Session) : null;
}
