import { runtimeConfig } from '@/core/runtimeConfig';
import { readAccess } from '@/core/session/authClient';
import { createAuthenticatedFetch, type AccessToken } from './authenticatedFetch';
import { createApiClient } from './createApiClient';
import { createApiReachabilityCheck } from './reachability';
import type { ServiceClient } from './typedClient';

/**
 * The calls of one account. They are never sent in the name of another one that has signed in meanwhile: `apiClient`
 * always speaks for the current account. Use it where work of an account may end after its sign-out.
 */
export function createAccountClient(userId: string): ServiceClient {
  let access: AccessToken | null = null;
  const getAccessToken = async (refused?: AccessToken) => {
    const latest = await readAccess(refused);
    if (latest?.userId === userId) access = latest;
    return access;
  };
  return createApiClient({
    baseUrl: runtimeConfig.apiRequestUrl,
    authenticatedFetch: createAuthenticatedFetch({ clientWord: runtimeConfig.clientWord, getAccessToken }),
    isReachable: createApiReachabilityCheck(runtimeConfig.apiRequestUrl),
  }) as ServiceClient;
}
