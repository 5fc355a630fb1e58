import createFetchClient, { type Client } from 'openapi-fetch';
import { getAccountScope } from '@/core/accountChanges';
import type { Clock } from '@/core/clock';
import type { Scope } from '@/core/scope';
import { withSchemaPath } from './authenticatedFetch';
import type { SendRequest } from './guardedFetch';
import { legacyQuerySerializer } from './querySerializer';
import { MAX_REACHABLE_WAIT_MS, STALL_BEFORE_PROBE_MS, withStallProbe } from './requestLimits';
import type { GivenPaths, ServiceClient } from './typedClient';
import { readReply } from './readReply';

export type ApiClientParts = {
  baseUrl: string;
  authenticatedFetch: SendRequest;
  isReachable: () => Promise<boolean>;
  /** The same as for `authenticatedFetch`. */
  getAccount?: () => Scope;
  clock?: Clock;
};

type Method = keyof ServiceClient;
type AnyCall = (path: string, init: object) => Promise<{ data?: unknown; response: Response }>;

/**
 * The typed calls. Each request is marked with its path template, fails if the service cannot be reached, and is sent
 * as the signed-in account. Every reply is opened and read before anybody gets it.
 */
export function createApiClient({
  baseUrl,
  authenticatedFetch,
  isReachable,
  getAccount = getAccountScope,
  clock,
}: ApiClientParts) {
  const client = createFetchClient<GivenPaths>({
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

  const open = (method: Method) => async (path: string, init: object) => {
    const { data, response } = await (client[method] as AnyCall)(path, init);
    return { response, ...readReply(method.toLowerCase(), path, data) };
  };
  return {
    GET: open('GET'),
    POST: open('POST'),
    PUT: open('PUT'),
    DELETE: open('DELETE'),
  } as unknown as ServiceClient & Client<GivenPaths>;
}
