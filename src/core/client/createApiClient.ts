import createFetchClient from 'openapi-fetch';
import { getAccountScope } from '@/core/accountChanges';
import type { Clock } from '@/core/clock';
import type { Scope } from '@/core/scope';
import { withSchemaPath } from './authenticatedFetch';
import type { SendRequest } from './guardedFetch';
import { legacyQuerySerializer } from './querySerializer';
import { MAX_REACHABLE_WAIT_MS, STALL_BEFORE_PROBE_MS, withStallProbe } from './requestLimits';
import type { FalliblePaths } from './typedClient';

export type ApiClientParts = {
  baseUrl: string;
  authenticatedFetch: SendRequest;
  isReachable: () => Promise<boolean>;
  /** The same as for `authenticatedFetch`. */
  getAccount?: () => Scope;
  clock?: Clock;
};

/**
 * The typed calls. Each request is marked with its path template, fails if the service cannot be reached, and is sent
 * as the signed-in account.
 */
export function createApiClient({
  baseUrl,
  authenticatedFetch,
  isReachable,
  getAccount = getAccountScope,
  clock,
}: ApiClientParts) {
  const client = createFetchClient<FalliblePaths>({
    baseUrl,
    querySerializer: legacyQuerySerializer,
    fetch: withStallProbe(authenticatedFetch, {
      getAccount,
      isReachable,
      stallMs: STALL_BEFORE_PROBE_MS,
      maxWaitMs: MAX_REACHABLE_WAIT_MS,
      clock,
    }),
  });
  client.use({ onRequest: ({ request, schemaPath }) => withSchemaPath(request, schemaPath) });
  return client;
}
