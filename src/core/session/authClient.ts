import type { GoTrueClient } from '@supabase/auth-js';
import { runtimeConfig } from '@/core/runtimeConfig';
import * as secureStore from '@/platform/secureStore';
import { createAccessReader } from './createAccessReader';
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

export const readAccess = createAccessReader(getSupabaseClient, sessionStorage);
