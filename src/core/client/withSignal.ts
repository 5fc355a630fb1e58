import type { ServiceClient } from './typedClient';

type Init = { signal?: AbortSignal };
type Send = (path: string, init?: Init) => Promise<unknown>;

/** The same calls, ended also by `signal`. For work of several calls that may be given up as a whole. */
export function withSignal(client: ServiceClient, signal: AbortSignal): ServiceClient {
  const bind = (send: unknown) => async (path: string, init?: Init) => {
    const call = new AbortController();
    const end = () => call.abort();
    const signals = init?.signal ? [signal, init.signal] : [signal];
    if (signals.some(({ aborted }) => aborted)) end();
    for (const each of signals) each.addEventListener('abort', end);
    try {
      return await (send as Send)(path, { ...init, signal: call.signal });
    } finally {
      for (const each of signals) each.removeEventListener('abort', end);
    }
  };
  return {
    GET: bind(client.GET),
    POST: bind(client.POST),
    PUT: bind(client.PUT),
    DELETE: bind(client.DELETE),
  } as ServiceClient;
}
