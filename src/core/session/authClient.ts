import { isAuthRetryableFetchError, type GoTrueClient } from '@supabase/auth-js';
import type { AccessToken } from '@/core/client/authenticatedFetch';
import { runtimeConfig } from '@/core/runtimeConfig';
import * as secureStore from '@/platform/secureStore';
import { createHostedClient } from './hostedClient';
import { createSessionStorage } from './sessionStorage';

export const sessionStorage = createSessionStorage(secureStore);
let client: GoTrueClient | null | undefined;

/** The hosted authentication service's client, one for the whole app; null in a build without its settings. */
export function getSupabaseClient(): GoTrueClient | null {
  if (client === undefined) {
    const { supabaseUrl: url, supabasePublishableKey: publishableKey } = runtimeConfig;
    client = url && publishableKey ? createHostedClient({ url, publishableKey, storage: sessionStorage }) : null;
  }
  return client;
}

/** The access token and its account; renewed if it has expired. Null when nobody is signed in. */
export async function readAccess(): Promise<AccessToken | null> {
  const hostedClient = getSupabaseClient();
  if (!hostedClient) return null;
  const { data, error } = await hostedClient.getSession();
  // Without network the token can't be renewed. The listener is still signed in, so the request must not be sent
  // without a token.
  if (error && isAuthRetryableFetchError(error)) throw error;
  return data.session && { token: data.session.access_token, userId: data.session.user.id };
}
