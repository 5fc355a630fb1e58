/*
 * Runs the account session against a fake hosted service, with time under the test's control.
 * Starting twice on one service acts as a restart of the app, because the second start finds what
 * the first one stored. The tests follow two things: the user id in the store, and the list of
 * reported account changes, each a pair of previous and new id.
 */
import { until } from '../../../test/until';
import { createAccountSession } from './accountSession';
import { createFakeHostedService } from './fakeHostedService';
import { readStoredSession } from './hostedClient';

const HOUR = 3_600_000;
const ends: (() => void)[] = [];
beforeEach(() => {
  // Dates and timeouts are faked, but these stay real, so that promises and immediate callbacks
  // still proceed while the clock stands still.
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask', 'performance'] });
  jest.spyOn(console, 'error').mockImplementation(() => {}); // The hosted client writes each failure there.
});
afterEach(() => {
  // `splice(0)` empties the list as it hands the functions over, so no session is ended twice.
  // This happens before the real timers return.
  ends.splice(0).forEach((end) => end());
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/** Starts the app's account session on what the device has stored. */
function start(service: ReturnType<typeof createFakeHostedService>) {
  const { client, storage } = service.startApp();
  const changes: (string | null)[][] = [];
  // Does nothing until the account session subscribes and puts its listener here.
  let tellAppState = (_: string) => {};
  const account = createAccountSession({
    client,
    readStoredSession: () => readStoredSession(storage),
    // The app begins in the background, so coming to the front happens only when a test calls
    // `comeToFront`.
    getAppState: () => 'background',
    subscribeAppState: (listener) => {
      tellAppState = listener;
      return () => {};
    },
    onAccountChanged: (previousUserId, userId) => changes.push([previousUserId, userId]),
  });
  ends.push(account.follow());
  const getUserId = () => account.getState().session?.user.id ?? null;
  // Hands issued tokens straight to the hosted client, so the account session learns of the
  // sign-in from that client.
  const signIn = async (userId: string) => {
    const { accessToken, refreshToken } = service.issueTokens(userId);
    await client.setSession({ access_token: accessToken, refresh_token: refreshToken });
  };
  return { account, client, changes, getUserId, signIn, comeToFront: () => tellAppState('active') };
}

async function startSignedIn(service: ReturnType<typeof createFakeHostedService>) {
  const app = start(service);
  // Signing in waits until the stored session has been read, so the first reported change is from
  // null to `mira`.
  await until(() => app.account.getState().initialized);
  await app.signIn('mira');
  await until(() => app.getUserId() === 'mira');
  return app;
}

test('a listener stays signed in after a restart, and no change of account is reported', async () => {
  const service = createFakeHostedService();
  const first = await startSignedIn(service);
  expect(first.changes).toEqual([[null, 'mira']]);

  const second = start(service);
  await until(() => second.account.getState().initialized);
  expect(second.getUserId()).toBe('mira');
  await second.signIn('mira'); // The hosted client reports the same account anew.
  expect(second.changes).toEqual([]);
});

test('a stored session without tokens counts as signed out', async () => {
  const service = createFakeHostedService();
  await startSignedIn(service);
  const { storage } = service.startApp();
  // Overwrites the complete session that the first start stored with one that names a user but has
  // no tokens.
  await storage.setItem('sonivex.session', JSON.stringify({ user: { id: 'mira' } }));

  const app = start(service);
  await until(() => app.account.getState().initialized);
  expect(app.getUserId()).toBeNull();
});

test('another account and a sign-out are each reported once', async () => {
  const app = await startSignedIn(createFakeHostedService());
  await app.signIn('noor');
  // Nothing waits with `until` here: the changes must have been reported by the time the client's
  // own calls resolve.
  await app.client.signOut({ scope: 'local' });
  expect(app.getUserId()).toBeNull();
  expect(app.changes).toEqual([
    [null, 'mira'],
    ['mira', 'noor'],
    ['noor', null],
  ]);
});

test('without network an old session still opens the app for its account, and is renewed later', async () => {
  const service = createFakeHostedService();
  await startSignedIn(service);
  // Moves the date without running any timer, so the stored session is old before the app starts.
  jest.setSystemTime(Date.now() + 2 * HOUR);
  service.isOnline = false;

  const app = start(service);
  await until(() => app.account.getState().initialized);
  const expired = app.account.getState().session;
  await jest.advanceTimersByTimeAsync(60_000); // By now the hosted client has given up.
  expect(app.getUserId()).toBe('mira');

  service.isOnline = true;
  app.comeToFront();
  await jest.advanceTimersByTimeAsync(120_000);
  // A later expiry shows that the session was really renewed. The user id stayed `mira`
  // throughout, so no change is reported.
  expect(app.account.getState().session!.expires_at).toBeGreaterThan(expired!.expires_at!);
  expect(app.changes).toEqual([]);
});

test('a session that the service has ended meanwhile is a sign-out', async () => {
  const service = createFakeHostedService();
  await startSignedIn(service);
  jest.setSystemTime(Date.now() + 2 * HOUR);
  // The service no longer knows the stored refresh token, so the renewal is refused, unlike the
  // case without network, where the session is kept.
  service.refreshTokens.clear();

  const app = start(service);
  await until(() => app.changes.length > 0);
  // The previous id is `mira` although nobody signed in during this run: it comes from the stored
  // session.
  expect(app.changes).toEqual([['mira', null]]);
});

test('on a phone whose clock is hours fast, the token is renewed once, and not for each request', async () => {
  const service = createFakeHostedService();
  service.clockLeadMs = 3 * HOUR;
  const app = await startSignedIn(service);
  for (let request = 0; request < 3; request++) await app.client.getSession();
  // The list covers start and sign-in too, so one is the total, not one for each of the three
  // reads.
  expect(service.requests.filter((request) => request.endsWith('/token'))).toHaveLength(1);
});
