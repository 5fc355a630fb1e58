import createFetchClient from 'openapi-fetch';
import createQueryHooks from 'openapi-react-query';
import { runtimeConfig } from '@/core/runtimeConfig';
import { readAccessToken } from '@/core/session/authClient';
import { allowsAnonymousRetry } from './anonymousPaths';
import { createAuthenticatedFetch, withSchemaPath } from './authenticatedFetch';
import { legacyQuerySerializer } from './querySerializer';
import { createApiReachabilityCheck, reportServiceReachable } from './reachability';
import { MAX_REACHABLE_WAIT_MS, STALL_BEFORE_PROBE_MS, withStallProbe } from './requestLimits';
import type { FalliblePaths, ServiceClient } from './typedClient';

const baseUrl = runtimeConfig.apiRequestUrl;

/** For requests that are built by hand (files, samples): the account's headers and token, no time limits. */
export const authenticatedFetch = createAuthenticatedFetch({
  clientWord: runtimeConfig.clientWord,
  getAccessToken: readAccessToken,
  allowsAnonymousRetry,
  onResponse: reportServiceReachable,
});

const client = createFetchClient<FalliblePaths>({
  baseUrl,
  querySerializer: legacyQuerySerializer,
  fetch: withStallProbe(authenticatedFetch, {
    isReachable: createApiReachabilityCheck(baseUrl),
    stallMs: STALL_BEFORE_PROBE_MS,
    maxWaitMs: MAX_REACHABLE_WAIT_MS,
  }),
});
client.use({ onRequest: ({ request, schemaPath }) => withSchemaPath(request, schemaPath) });

/** Every call of the service whose reply is JSON. A reply outside 2xx is thrown as `ApiError`. */
export const apiClient = client as ServiceClient;

/** The same calls as query hooks over `queryClient`. */
export const api = createQueryHooks(client);
