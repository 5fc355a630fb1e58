/*
 * Builds an API client bound to one user id. It holds the last token read for that user and passes
 * its own scope to both the fetch and the client.
 */
import { runtimeConfig } from '@/core/runtimeConfig';
import { createScope } from '@/core/scope';
import { readAccess } from '@/core/session/authClient';
import { createAuthenticatedFetch, type SessionToken } from './authenticatedFetch';
import { createApiClient } from './createApiClient';
import { createApiReachabilityCheck } from './reachability';
import type { ServiceClient } from './typedClient';

/**
 * The calls of one account, which go on after its sign-out. Those of `apiClient` end with the sign-out.
 */
export function createAccountClient(userId: string): ServiceClient {
  let access: SessionToken | null = null;
  // Nothing here ends this scope, so a sign-out doesn't stop the calls.
  const untilItsEnd = createScope();
  const getAccount = () => untilItsEnd;
  const getAccessToken = async (refused?: SessionToken) => {
    const latest = await readAccess(refused);
    // A session of somebody else, or none, leaves the earlier token in place. It stays null until
    // this user's token is read.
    if (latest?.userId === userId) access = latest;
    return access;
  };
  return createApiClient({
    baseUrl: runtimeConfig.apiRequestUrl,
    authenticatedFetch: createAuthenticatedFetch({ clientWord: runtimeConfig.clientWord, getAccessToken, getAccount }),
    getAccount,
    isReachable: createApiReachabilityCheck(runtimeConfig.apiRequestUrl),
  });
}
