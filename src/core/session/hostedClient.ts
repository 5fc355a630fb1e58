import { GoTrueClient, type Session, type SupportedStorage } from '@supabase/auth-js';
import type { SendRequest } from '@/core/client/guardedFetch';
import { withRequestTimeout } from '@/core/client/requestLimits';

const AUTH_REQUEST_TIMEOUT_MS = 20_000;
const SESSION_KEY = 'sonivex.session';

type HostedService = {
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
    fetch: withRequestTimeout(withPhoneClock(withWordlessFailures(fetch)), () => AUTH_REQUEST_TIMEOUT_MS),
    storage,
    storageKey: SESSION_KEY,
    persistSession: true,
    detectSessionInUrl: false,
    flowType: 'pkce',
    // The account session starts and stops the renewal with the foreground. The client itself would also renew in the
    // background.
    autoRefreshToken: false,
  });
}

/**
 * The client passes on only the message of a failed request, and the screens would show it. "Failed to fetch" is no
 * message for listeners. With an empty one the screens use their own text.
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

/**
 * The service tells the end of a new token by its own clock. On a phone whose clock is an hour fast, each token would
 * seem to have expired, and every request would renew it first. Without that time, the client counts from now.
 */
const withPhoneClock =
  (send: SendRequest): SendRequest =>
  async (request) => {
    const response = await send(request);
    if (!response.ok || !request.url.includes('/token?')) return response;
    const { expires_at: _, ...session } = await response.json();
    return new Response(JSON.stringify(session), { headers: { 'Content-Type': 'application/json' } });
  };

/** The stored session. The network is not asked whether it is still valid. */
export async function readStoredSession(storage: SupportedStorage): Promise<Session | null> {
  const text = await storage.getItem(SESSION_KEY);
  const session: Partial<Session> | null = text === null ? null : JSON.parse(text);
  // If one of these is missing, the client deletes the session without reporting it.
  const isWhole = session?.user?.id && session.access_token && session.refresh_token && session.expires_at;
  return isWhole ? (session as Session) : null;
}

/** Ends the session on this phone. It needs no network. */
export async function forgetSession(client: GoTrueClient, storage: SupportedStorage): Promise<void> {
  await storage.removeItem(SESSION_KEY);
  // Without a stored session, the client sends nothing and only reports the end.
  await client.signOut({ scope: 'local' });
}
