/*
 * Plays the life of a session through the app's own modules against a service on this machine:
 * sign-in, restart, renewal, outage and sign-out. One service runs for all tests, and each test
 * calls `startApp` for its own app and storage. `tell` reaches the control paths under `/local/`,
 * where rules make chosen requests fail, wait or hang. Rules live in the service, so they outlast
 * an app and are deleted after each test.
 */
import { startService, type Service } from '../../../service/startService';
import { until } from '../../../test/until';
import { allowsAnonymousRetry } from '@/core/client/anonymousPaths';
import { createAuthenticatedFetch } from '@/core/client/authenticatedFetch';
import { createApiClient } from '@/core/client/createApiClient';
import {
  createApiReachabilityCheck,
  reportServiceReachable,
  subscribeServiceReachability,
} from '@/core/client/reachability';
import type { ServiceClient } from '@/core/client/typedClient';
import { createFakeClock } from '@/core/fakeClock';
import { createAccessReader } from './createAccessReader';
import { createAuthOperations } from './authOperations';
import { createPushRegistration } from './createPushRegistration';
import { createHostedClient } from './hostedClient';
import { createSessionStorage, type TextStore } from './sessionStorage';

let service: Service;
// Port 0 lets the system pick a free port, so addresses are built from `service.origin`.
beforeAll(async () => (service = await startService({ port: 0 })));
afterAll(() => service.close());
afterEach(async () => {
  jest.restoreAllMocks();
  await tell('DELETE', 'rule');
});

async function tell(method: string, call: string, body?: object): Promise<unknown> {
  const reply = await fetch(`${service.origin}/local/${call}`, { method, body: body && JSON.stringify(body) });
  return reply.json();
}

async function getCalls(): Promise<string[]> {
  const { requests } = (await tell('GET', 'requests')) as { requests: { template: string }[] };
  return requests.map(({ template }) => template);
}

/** The app's own rules, wired as on a phone; `stored` is what a phone keeps between two starts. */
function startApp(stored = new Map<string, string>()) {
  const store: TextStore = {
    getItemAsync: async (key) => stored.get(key) ?? null,
    setItemAsync: async (key, value) => void stored.set(key, value),
    deleteItemAsync: async (key) => void stored.delete(key),
  };
  // Time limits that use this clock pass only when a test advances it. `Date.now` is separate and
  // runs on.
  const clock = createFakeClock();
  const baseUrl = service.origin;
  const storage = createSessionStorage(store);
  const client = createHostedClient({ url: baseUrl, publishableKey: 'key', storage });
  const authenticatedFetch = createAuthenticatedFetch({
    clientWord: 'test-app',
    getAccessToken: createAccessReader(() => client, storage),
    allowsAnonymousRetry,
    onResponse: reportServiceReachable,
  });
  const isReachable = createApiReachabilityCheck(baseUrl, { clock, createRequest: createFetchRequest });
  const apiClient = createApiClient({ baseUrl, authenticatedFetch, isReachable, clock }) as ServiceClient;
  const push = createPushRegistration({
    ...{ apiClient, store, clock, environment: 'beta' },
    createUuid: () => crypto.randomUUID(),
    getRandomBytes: (count) => crypto.getRandomValues(new Uint8Array(count)),
  });
  const operations = createAuthOperations({
    getHostedClient: () => client,
    apiClient,
    openAuthSession: async () => ({ type: 'cancel' }),
    getReturnAddress: () => '',
    revokePushRegistration: push.revokePushRegistration,
    storage,
  });
  const getUser = async () => (await client.getSession()).data.session?.user ?? null;
  return { ...operations, ...push, apiClient, client, clock, stored, getUser };
}

/** The basic request object of a phone, as far as the probe uses it. */
function createFetchRequest(): XMLHttpRequest {
  const network = new AbortController();
  let address = '';
  const request = {
    onload: () => {},
    onerror: () => {},
    open: (_: string, url: string) => (address = url),
    // A reply of any status counts as loaded, since `fetch` rejects only when no reply comes.
    // Handlers are looked up when the reply arrives, so those set after creation are used.
    send: () =>
      void fetch(address, { signal: network.signal }).then(
        () => request.onload(),
        () => request.onerror(),
      ),
    // Ends the `fetch` with a rejection, so an abort before the reply also reaches `onerror`.
    abort: () => network.abort(),
  };
  return request as unknown as XMLHttpRequest;
}

test('sign in, restart, sign out', async () => {
  const app = startApp();
  await expect(app.signInWithPassword('mira@example.com', 'wrong')).rejects.toThrow(
    'The email or password is incorrect.',
  );
  await app.signInWithPassword('mira@example.com', 'Listen123');
  const user = await app.getUser();
  await app.syncPushRegistration(user!.id, 'push-token', 'android');

  // Same storage, but a new app with nothing in memory: the session and the push device have to
  // come from `stored`.
  const restarted = startApp(app.stored);
  expect(await restarted.getUser()).toMatchObject({ email: 'mira@example.com' });
  const { data: profile } = await restarted.apiClient.GET('/api/user/profile');
  expect(profile.userProfile?.UserName).toMatch('Mira');

  await restarted.signOut();
  expect(await restarted.getUser()).toBeNull();
  await expect(restarted.apiClient.GET('/api/user/profile')).rejects.toMatchObject({ status: 401 });
  // The restarted app never registered a device itself, so this call shows that it found the
  // stored one.
  expect(await getCalls()).toContain('/api/no-auth/notifications/unregister');
});

test('refused requests are sent again with one renewed token', async () => {
  const app = startApp();
  await app.signInWithPassword('mira@example.com', 'Listen123');
  // Two refusals, one for the first attempt of each parallel request. Both must then succeed when
  // sent again.
  await tell('POST', 'rule', { method: 'GET', path: '/api/user/profile', status: 401, times: 2 });
  const replies = await Promise.all([1, 2].map(() => app.apiClient.GET('/api/user/profile')));
  expect(replies.map(({ data }) => data.userProfile?.UserName)).toEqual(['Mira Holm', 'Mira Holm']);

  const renewed = (await app.client.getSession()).data.session!.access_token;
  // Two refusals are laid out for a single call, so a repeat would be refused as well. The call
  // must then fail with 401 and leave the token as it is, which rules out a new renewal for each
  // refusal.
  await tell('POST', 'rule', { method: 'GET', path: '/api/user/profile', status: 401, times: 2 });
  await expect(app.apiClient.GET('/api/user/profile')).rejects.toMatchObject({ status: 401 });
  expect((await app.client.getSession()).data.session!.access_token).toBe(renewed);
});

test('a session that was ended on another device is signed out at the first refusal', async () => {
  const app = startApp();
  await app.signInWithPassword('mira@example.com', 'Listen123');
  const { session } = (await app.client.getSession()).data;
  // Only the stored text changes; the first app keeps the old session in memory, which is why a
  // new start follows. The access token stays, so the session is still whole and the ended refresh
  // token shows only when a renewal is tried.
  app.stored.set('sonivex.session', JSON.stringify({ ...session, refresh_token: 'ended' }));

  jest.spyOn(console, 'error').mockImplementation(() => {}); // The hosted client writes the refusal there.
  const restarted = startApp(app.stored);
  await tell('POST', 'rule', { method: 'GET', path: '/api/user/profile', status: 401 });
  await expect(restarted.apiClient.GET('/api/user/profile')).rejects.toMatchObject({ status: 401 });
  expect(await restarted.getUser()).toBeNull();
});

test('a renewal that failed for now signs nobody out, and is tried again', async () => {
  const app = startApp();
  await app.signInWithPassword('mira@example.com', 'Listen123');
  await tell('POST', 'rule', { method: 'GET', path: '/api/user/profile', status: 401, times: 2 });
  // A 429 puts the renewal off without ending the session, so the account must still be there
  // afterwards.
  await tell('POST', 'rule', { method: 'POST', path: '/auth/v1/token', status: 429, body: { msg: 'Too many' } });
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  jest.spyOn(console, 'error').mockImplementation(() => {});
  await expect(app.apiClient.GET('/api/user/profile')).rejects.toMatchObject({ status: 401 });
  expect(await app.getUser()).toMatchObject({ email: 'mira@example.com' });

  // Taken before the mock is set: read inside it, `Date.now` would call itself without end. This
  // moves only the system time, not `app.clock`.
  const later = Date.now() + 90_000;
  jest.spyOn(Date, 'now').mockImplementation(() => later);
  const { data } = await app.apiClient.GET('/api/user/profile');
  expect(data.userProfile?.UserName).toBe('Mira Holm');
});

test('an account that signs in while the last one is renewed stays signed in', async () => {
  const app = startApp();
  await app.signInWithPassword('mira@example.com', 'Listen123');
  await tell('POST', 'rule', { method: 'GET', path: '/api/user/profile', status: 401 });
  // The delay leaves time for the second sign-in before the renewal of the first account is
  // answered.
  await tell('POST', 'rule', { method: 'POST', path: '/auth/v1/token', delayMs: 500 });
  const refused = app.apiClient.GET('/api/user/profile').catch(() => {});
  // Signing in before the renewal request is out would not test the overlap.
  await until(async () => (await getCalls()).at(-1) === '/auth/v1/token');
  const body = { email: 'theo@example.com', password: 'Listen123' };
  const { data: tokens } = await app.apiClient.POST('/api/no-auth/signin', { body });
  await app.client.setSession({ access_token: tokens.accessToken, refresh_token: tokens.refreshToken });
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  // Waits for the end of the old request, so that a late renewal has had its chance to overwrite
  // the new session.
  await refused;
  expect(await app.getUser()).toMatchObject({ email: 'theo@example.com' });
});

test('an outage fails waiting requests, is reported once, and ends with the next reply', async () => {
  const app = startApp();
  const heard: boolean[] = [];
  const stop = subscribeServiceReachability((isReachable) => heard.push(isReachable));
  await tell('POST', 'rule', { method: 'GET', path: '/api/no-auth/config', hang: true });
  await tell('POST', 'rule', { method: 'GET', path: '/api/no-auth/version', hang: true });

  // The error becomes the result, so a failure while the clock advances is not an unhandled
  // rejection.
  const waiting = app.apiClient.GET('/api/no-auth/config').catch((error: unknown) => error);
  await app.clock.advance(30_000);
  await app.clock.advance(5_000);
  expect(await waiting).toMatchObject({
    name: 'ServiceUnreachableError',
    message: "Can't connect to Sonivex. Check your connection and try again.",
  });
  expect(heard).toEqual([false]);

  // Without the rules the config is answered again, and that one reply is enough to end the
  // outage.
  await tell('DELETE', 'rule');
  await app.apiClient.GET('/api/no-auth/config');
  expect(heard).toEqual([false, true]);
  stop();
});
