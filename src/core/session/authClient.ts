import { GoTrueClient as AuthClient, isAuthRetryableFetchError } from '@supabase/auth-js';
import { withRequestTimeout } from '@/core/client/requestLimits';
import { runtimeConfig } from '@/core/runtimeConfig';
import * as secureStore from '@/platform/secureStore';
import { createSessionStorage } from './sessionStorage';

export const AUTH_REQUEST_TIMEOUT_MS = 20_000;
const SESSION_KEY = 'sonivex.session';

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
    storage: createSessionStorage(secureStore),
    storageKey: SESSION_KEY,
    persistSession: true,
    detectSessionInUrl: false,
    flowType: 'pkce',
    // The account session starts and stops it with the app's foreground; on its own it would run on behind.
    autoRefreshToken: false,
  });
}

/** The token for requests, renewed when it ran out; null when nobody is signed in. */
export async function readAccessToken(): Promise<string | null> {
  const hostedClient = getSupabaseClient();
  if (!hostedClient) return null;
  const { data, error } = await hostedClient.getSession();
  if (error && isAuthRetryableFetchError(error)) throw error;
  return data.session?.access_token ?? null;
}
