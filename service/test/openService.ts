import createFetchClient from 'openapi-fetch';
import type { Paths } from '@/core/client/paths';
import { legacyQuerySerializer } from '@/core/client/querySerializer';
import { startService } from '../startService';

/** Starts a service for one test file, and stops it after the last test. */
export function openService() {
  let service: Awaited<ReturnType<typeof startService>>;
  beforeAll(async () => {
    service = await startService({ port: 0 });
  });
  afterAll(() => service.close());

  /** Each test uses its own world. Name it after the subject of the test. */
  return async (world: string, email = 'mira@example.com') => {
    const headers: Record<string, string> = { 'sonivex-world': world };
    const client = createFetchClient<Paths>({
      baseUrl: service.origin,
      headers,
      querySerializer: legacyQuerySerializer,
    });
    const { data } = await client.POST('/api/no-auth/signin', { body: { email, password: 'Listen123' } });
    const token = data?.result?.accessToken ?? '';
    client.use({ onRequest: ({ request }) => request.headers.set('Authorization', `Bearer ${token}`) });
    const send = (method: string, path: string, body?: object, extra?: Record<string, string>) =>
      fetch(`${service.origin}${path}`, {
        method,
        headers: { ...headers, ...extra },
        body: body && JSON.stringify(body),
      });
    return {
      ...client,
      origin: service.origin,
      token,
      /** Requests an address outside the typed paths, signed out. */
      send,
      advance: (ms: number) => send('POST', '/local/advance', { ms }),
      rule: (rule: object) => send('POST', '/local/rule', rule),
    };
  };
}
