/*
 * Runs `createAuthenticatedFetch` against an invented service and session, both passed in as
 * options, so nothing touches the network. The helper `send` records each attempt, which lets the
 * tables compare the order of tokens as well as the final status. The other tests cover the tie
 * between a scope and its user, the headers that go out, and how failed replies and web pages
 * become errors.
 */
import { createScope, ScopeEndedError } from '@/core/scope';
import { allowsAnonymousRetry } from './anonymousPaths';
import { ApiError } from './apiError';
import { createAuthenticatedFetch, withSchemaPath } from './authenticatedFetch';
import { ServiceUnreachableError } from './requestLimits';

const ANONYMOUS = '/api/trending';
const PRIVATE = '/api/user/clips';

/** The service accepts `accepted` only (null: without a token); the session gives `tokens` one after another. */
async function send(schemaPath: string | null, tokens: (string | null)[], accepted: string | null | undefined) {
  const received: { token: string | null; body: string; headers: Headers }[] = [];
  const authenticatedFetch = createAuthenticatedFetch({
    clientWord: 'test-app',
    getAccessToken: async () => {
      // The last entry is never removed, so it answers every later read. With ['a'] the second
      // read gives "a" again, which counts as not renewed; with ['a', 'b'] it gives "b".
      const token = tokens.length > 1 ? tokens.shift() : tokens[0];
      return token ? { token, userId: token.split(' of ')[1] ?? 'mira' } : null;
    },
    allowsAnonymousRetry,
    fetch: async (request) => {
      // A missing header becomes null, which matches `accepted` null. With `accepted` undefined
      // nothing matches, so every attempt gets a 401.
      const token = request.headers.get('Authorization')?.replace('Bearer ', '') ?? null;
      received.push({ token, body: await request.text(), headers: request.headers });
      return Response.json({}, { status: token === accepted ? 200 : 401 });
    },
  });
  // The caller's own Authorization header must be replaced or removed on each attempt; if it got
  // through, "of-the-caller" would turn up among the attempts.
  const request = new Request('https://service.test/x', {
    method: 'POST',
    body: 'the body',
    headers: { Authorization: 'Bearer of-the-caller' },
  });
  const outcome = authenticatedFetch(schemaPath ? withSchemaPath(request, schemaPath) : request);
  // A 401 arrives as a thrown `ApiError`, a 200 as a response. Both are reduced to their status.
  const status = await outcome.then((response) => response.status).catch((error: ApiError) => error.status);
  return { status, attempts: received.map(({ token }) => token), received };
}

// The columns are the template, the session's tokens, the accepted token, the expected attempts
// and the final status. In "renewed, refused again, then without", "a" gets a 401, the second read
// gives "b", which gets a 401 too, and the trending template allows a last attempt with null,
// which gets the 200.
test.each([
  ['a good token: one attempt', PRIVATE, ['a'], 'a', ['a'], 200],
  ['the session was renewed meanwhile', PRIVATE, ['a', 'b'], 'b', ['a', 'b'], 200],
  ['a refused token of a private call', PRIVATE, ['a'], undefined, ['a'], 401],
  ['a refused token of a call for everybody', ANONYMOUS, ['a'], null, ['a', null], 200],
  ['renewed, refused again, then without', ANONYMOUS, ['a', 'b'], null, ['a', 'b', null], 200],
  ['three attempts are the end', ANONYMOUS, ['a', 'b'], undefined, ['a', 'b', null], 401],
  ['nobody signed in: the first answer holds', ANONYMOUS, [null], undefined, [null], 401],
  ['a request without a template never goes without a token', null, ['a'], null, ['a'], 401],
  ['signed out meanwhile', PRIVATE, ['a', null], 'b', ['a'], 401],
])('401: %s', async (_, schemaPath, tokens, accepted, attempts, status) => {
  const outcome = await send(schemaPath, tokens, accepted);
  expect(outcome).toMatchObject({ status, attempts });
  // Holds only because each attempt sends a clone: a body that was already read couldn't be sent a
  // second time.
  expect(outcome.received.every(({ body }) => body === 'the body')).toBe(true);
});

test('a request is never sent in the name of another account', async () => {
  let signedIn = 'mira';
  const account = createScope();
  const senders: (string | null)[] = [];
  const authenticatedFetch = createAuthenticatedFetch({
    clientWord: 'test-app',
    // The same scope is returned each time, so the first request ties it to mira.
    getAccount: () => account,
    getAccessToken: async () => ({ token: signedIn, userId: signedIn }),
    fetch: async (request) => {
      senders.push(request.headers.get('Authorization'));
      return new Response();
    },
  });
  const ask = () => authenticatedFetch(new Request('https://service.test/x'));
  await ask();
  signedIn = 'noor'; // her token is known before the app hears of her
  // The user id no longer fits the scope's owner, so the request fails before `fetch` is called.
  await expect(ask()).rejects.toThrow(ScopeEndedError);
  account.end();
  await expect(ask()).rejects.toThrow(ScopeEndedError);
  expect(senders).toEqual(['Bearer mira']);
});

test('only the client’s own headers leave the app', async () => {
  const { received } = await send(ANONYMOUS, [null], null);
  // The comparison is exact, so a leftover template header or the caller's Authorization would
  // fail it. The content type comes from the string body.
  expect(Object.fromEntries(received[0]!.headers)).toEqual({
    'content-type': 'text/plain;charset=UTF-8',
    'x-sonivex-client': 'test-app',
    'x-sonivex-platform': 'android',
  });
});

// The message is taken from the body only if it is a string, so 7 falls back to the status text.
// The body "null" is valid JSON and parses to null, the same result as an empty body.
test.each([
  [500, '', null, 'Request failed with status 500'],
  [400, 'not json', 'not json', 'Request failed with status 400'],
  [422, '{"message":"Too long"}', { message: 'Too long' }, 'Too long'],
  [422, '{"message":7}', { message: 7 }, 'Request failed with status 422'],
  [409, 'null', null, 'Request failed with status 409'],
])('a reply %i "%s" is thrown with its body', async (status, rawBody, body, message) => {
  const authenticatedFetch = createAuthenticatedFetch({
    clientWord: 'test-app',
    getAccessToken: async () => null,
    fetch: async () => new Response(rawBody, { status }),
  });
  const request = withSchemaPath(new Request('https://service.test/api/trending?page=1'), ANONYMOUS);
  const error = await authenticatedFetch(request).catch((reason: unknown) => reason);
  expect(error).toBeInstanceOf(ApiError);
  expect(error).toMatchObject({
    ...{ name: 'ApiError', status, rawBody, body, message, method: 'GET', schemaPath: ANONYMOUS },
    url: 'https://service.test/api/trending?page=1',
  });
});

test('a web page in place of a reply means that the service can’t be reached', async () => {
  const authenticatedFetch = createAuthenticatedFetch({
    clientWord: 'test-app',
    getAccessToken: async () => null,
    // The status is 200, so only the content type gives the page away. The charset suffix shows
    // that the start of the value is compared.
    fetch: async () => new Response('<html>', { headers: { 'Content-Type': 'text/html; charset=utf-8' } }),
  });
  await expect(authenticatedFetch(new Request('https://service.test/x'))).rejects.toThrow(ServiceUnreachableError);
});
