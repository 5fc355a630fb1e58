import createFetchClient from 'openapi-fetch';
import createQueryHooks from 'openapi-react-query';
import { runtimeConfig } from '@/core/runtimeConfig';
import { readAccessToken } from '@/core/session/authClient';
import { allowsAnonymousRetry } from './anonymousPaths';
import { createAuthenticatedFetch, withSchemaPath } from './authenticatedFetch';
import type { Paths } from './paths';
import { legacyQuerySerializer } from './querySerializer';
import { createApiReachabilityCheck, reportServiceReachable } from './reachability';
import { MAX_REACHABLE_WAIT_MS, STALL_BEFORE_PROBE_MS, withStallProbe } from './requestLimits';

const baseUrl = runtimeConfig.apiRequestUrl;

/** For requests that are built by hand (files, samples): the account's headers and token, no time limits. */
export const authenticatedFetch = createAuthenticatedFetch({
  clientWord: runtimeConfig.clientWord,
  getAccessToken: readAccessToken,
  allowsAnonymousRetry,
  onResponse: reportServiceReachable,
});

/** Every other call of the service. Replies are JSON; one outside 2xx is thrown as `ApiError`. */
export const apiClient = createFetchClient<Paths>({
  baseUrl,
  querySerializer: legacyQuerySerializer,
  fetch: withStallProbe(authenticatedFetch, {
    isReachable: createApiReachabilityCheck(baseUrl),
    stallMs: STALL_BEFORE_PROBE_MS,
    maxWaitMs: MAX_REACHABLE_WAIT_MS,
  }),
});
apiClient.use({ onRequest: ({ request, schemaPath }) => withSchemaPath(request, schemaPath) });

/** The same calls as query hooks over `queryClient`. */
export const api = createQueryHooks(apiClient);
