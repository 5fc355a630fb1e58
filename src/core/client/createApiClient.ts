import createFetchClient from 'openapi-fetch';
import type { Clock } from '@/core/clock';
import { withSchemaPath } from './authenticatedFetch';
import type { SendRequest } from './guardedFetch';
import { legacyQuerySerializer } from './querySerializer';
import { MAX_REACHABLE_WAIT_MS, STALL_BEFORE_PROBE_MS, withStallProbe } from './requestLimits';
import type { FalliblePaths } from './typedClient';

export type ApiClientParts = {
  baseUrl: string;
  authenticatedFetch: SendRequest;
  isReachable: () => Promise<boolean>;
  clock?: Clock;
};

/**
 * The typed calls. Each request is marked with its path template, fails if the service cannot be reached, and is sent
 * as the signed-in account.
 */
export function createApiClient({ baseUrl, authenticatedFetch, isReachable, clock }: ApiClientParts) {
  const client = createFetchClient<FalliblePaths>({
    baseUrl,
    querySerializer: legacyQuerySerializer,
    fetch: withStallProbe(authenticatedFetch, {
      isReachable,
      stallMs: STALL_BEFORE_PROBE_MS,
      maxWaitMs: MAX_REACHABLE_WAIT_MS,
      clock,
    }),
  });
  client.use({ onRequest: ({ request, schemaPath }) => withSchemaPath(request, schemaPath) });
  return client;
}
