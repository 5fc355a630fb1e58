import { GoTrueClient as AuthClient, isAuthRetryableFetchError, type Session } from '@supabase/auth-js';
import { withRequestTimeout } from '@/core/client/requestLimits';
import { runtimeConfig } from '@/core/runtimeConfig';
import * as secureStore from '@/platform/secureStore';
import { createSessionStorage } from './sessionStorage';

export const AUTH_REQUEST_TIMEOUT_MS = 20_000;
const SESSION_KEY = 'sonivex.session';

const storage = createSessionStorage(secureStore);
let client: AuthClient | null | undefined;

/** The hosted authentication service's client, one for the whole app; null in a build without its settings. */
export function getSupabaseClient(): AuthClient | null {
  if (client === undefined) client = createHostedClient();
  return client;
}

function createHostedClient(): AuthClient | null {
  const { supabaseUrl, supabasePublishableKey } = runtimeConfig;
  if (supabaseUrl === null || supabasePublishableKey === null) return null;
  return new AuthClient({
    url: `${supabaseUrl}/auth/v1`,
    headers: { apikey: supabasePublishableKey, Authorization: `Bearer ${supabasePublishableKey}` },
    fetch: withRequestTimeout(
      (request) => globalThis.fetch(request),
      () => AUTH_REQUEST_TIMEOUT_MS,
    ),
    storage,
    storageKey: SESSION_KEY,
    persistSession: true,
    detectSessionInUrl: false,
    flowType: 'pkce',
    // The account session starts and stops it with the app's foreground; on its own it would run on behind.
    autoRefreshToken: false,
  });
}

/** The session as the last run or event left it, without asking the network whether it still holds. */
export async function readStoredSession(): Promise<Session | null> {
  const text = await storage.getItem(SESSION_KEY);
  const session: Partial<Session> | null = text === null ? null : JSON.parse(text);
  return session?.user?.id ? (session as Session) : null;
}

/** The token for requests, renewed when it ran out; null when nobody is signed in. */
export async function readAccessToken(): Promise<string | null> {
  const hostedClient = getSupabaseClient();
  if (!hostedClient) return null;
  const { data, error } = await hostedClient.getSession();
  if (error && isAuthRetryableFetchError(error)) throw error;
  return data.session?.access_token ?? null;
}
