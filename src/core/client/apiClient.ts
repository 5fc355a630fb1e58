import createQueryHooks from 'openapi-react-query';
import { runtimeConfig } from '@/core/runtimeConfig';
import { readAccess } from '@/core/session/authClient';
import { allowsAnonymousRetry } from './anonymousPaths';
import { createAuthenticatedFetch } from './authenticatedFetch';
import { createApiClient } from './createApiClient';
import { createApiReachabilityCheck, reportServiceReachable } from './reachability';
import { noteServiceTime } from './serviceTime';
import type { ServiceClient } from './typedClient';

/** For requests that are built by hand (files, samples): the account's headers and token, no time limits. */
export const authenticatedFetch = createAuthenticatedFetch({
  clientWord: runtimeConfig.clientWord,
  getAccessToken: readAccess,
  allowsAnonymousRetry,
  onResponse(response) {
    reportServiceReachable();
    noteServiceTime(response);
  },
});

const client = createApiClient({
  baseUrl: runtimeConfig.apiRequestUrl,
  authenticatedFetch,
  isReachable: createApiReachabilityCheck(runtimeConfig.apiRequestUrl),
});

/**
 * Every call of the service whose reply is JSON. It gives what was asked for. A refusal is thrown as `RefusalError`, a
 * reply outside 2xx as `ApiError`.
 */
export const apiClient: ServiceClient = client;

const { queryOptions, useQuery, useMutation } = createQueryHooks(client);

/** The same calls as query hooks over `queryClient`. For lists that come in pages there is `usePages`. */
export const api = { queryOptions, useQuery, useMutation };
