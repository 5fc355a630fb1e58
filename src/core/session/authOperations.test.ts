import { until } from '../../../test/until';
import { createFakeClock } from '@/core/fakeClock';
import type { ReplyEnvelope } from '@/core/client/records/common';
import { readReply } from '@/core/client/readReply';
import { createAuthOperations, type AuthServices } from './authOperations';
import { createFakeHostedService } from './fakeHostedService';
import { isPendingOAuthRedirect } from './pendingOAuthRedirect';

const RETURN_ADDRESS = 'sonivex-test://oauth-callback';
const LINK = 'https://app.test/confirm?token_hash=abc';

/** The operations over a service that answers every call with `reply`. */
function setUp({ reply, ...others }: Partial<AuthServices> & { reply?: ReplyEnvelope } = {}) {
  const hosted = createFakeHostedService();
  const { client, storage } = hosted.startApp();
  const sent: unknown[] = [];
  const operations = createAuthOperations({
    getHostedClient: () => client,
    apiClient: {
      POST: async (path: string, { body }: { body: unknown }) => {
        sent.push([path, body]);
        return readReply('post', path, reply);
      },
    } as unknown as AuthServices['apiClient'],
    openAuthSession: async () => ({ type: 'cancel' }),
    getReturnAddress: () => RETURN_ADDRESS,
    revokePushRegistration: async () => {},
    storage,
    ...others,
  });
  const getUserId = async () => (await client.getSession()).data.session?.user.id ?? null;
  return { ...operations, hosted, client, sent, getUserId };
}

afterEach(() => jest.restoreAllMocks());

const signIn = (app: ReturnType<typeof setUp>) => app.signInWithPassword('mira@example.com', 'secret');
const sendLink = (app: ReturnType<typeof setUp>) => app.sendMagicLink('mira@example.com');
const verify = (app: ReturnType<typeof setUp>) => app.verifyEmailOtp('mira@example.com', '123456');
const reset = (app: ReturnType<typeof setUp>) => app.sendPasswordReset('mira@example.com');

test.each([
  [signIn, { success: false, errorMessage: ' Invalid LOGIN credentials ' }, 'The email or password is incorrect.'],
  [signIn, { success: false, errorMessage: 'email not confirmed' }, 'Confirm your email address first, then sign in.'],
  [verify, { success: false, errorMessage: 'Token has expired or is invalid' }, 'This code is invalid or has expired.'],
  [
    sendLink,
    { success: false, errorCode: 'rate-limited', errorMessage: 'invalid login credentials' },
    'Too many attempts. Please wait a moment and try again.',
  ],
  [sendLink, { success: false }, 'The sign-in link could not be sent. Please try again.'],
  [
    reset,
    { success: false, errorMessage: 'constructor' },
    'The password reset email could not be sent. Please try again.',
  ],
  [verify, { success: false, errorMessage: 'odd' }, 'This code could not be verified. Please try again.'],
  [verify, { success: true }, 'Could not sign in. Please try again.'],
  [signIn, undefined, 'Could not sign in. Please try again.'],
])('%p refused with %j says: %s', async (operation, reply, message) => {
  const app = setUp({ reply });
  await expect(operation(app)).rejects.toThrow(message);
  expect(await app.getUserId()).toBeNull();
});

test('a right password opens the session with the tokens of the reply', async () => {
  const reply: ReplyEnvelope = { success: true };
  const app = setUp({ reply });
  reply.result = app.hosted.issueTokens('mira');
  await signIn(app);
  expect(app.sent).toEqual([['/api/no-auth/signin', { email: 'mira@example.com', password: 'secret' }]]);
  expect(await app.getUserId()).toBe('mira');
});

test.each([{ isOnline: false }, { isBroken: true }])(
  'a hosted service that is %j leaves the words to us',
  async (state) => {
    jest.spyOn(console, 'error').mockImplementation(() => {}); // The hosted client writes each failure there.
    const reply: ReplyEnvelope = { success: true };
    const app = setUp({ reply });
    reply.result = app.hosted.issueTokens('mira');
    Object.assign(app.hosted, state);
    await expect(signIn(app)).rejects.toMatchObject({ message: '' });
  },
);

test('a build without the hosted service sends nothing', async () => {
  const app = setUp({ getHostedClient: () => null });
  for (const operation of [signIn, sendLink, verify, reset, () => app.signInWithOAuth('google')]) {
    await expect(operation(app)).rejects.toThrow('Something went wrong. Please try again.');
  }
  await app.signOut();
  expect(app.sent).toEqual([]);
});

test('a provider’s sign-in returns into the app with a code that only this app can exchange', async () => {
  const openAuthSession = jest.fn(async () => {
    expect(isPendingOAuthRedirect(`${RETURN_ADDRESS}?code=x`)).toBe(true);
    return { type: 'success', url: `${RETURN_ADDRESS}?code=mira` };
  });
  const app = setUp({ openAuthSession });
  expect(await app.signInWithOAuth('google')).toBe('success');
  const [address, returnAddress] = openAuthSession.mock.calls[0] as unknown as [string, string];
  expect(returnAddress).toBe(RETURN_ADDRESS);
  expect(Object.fromEntries(new URL(address).searchParams)).toMatchObject({
    provider: 'google',
    redirect_to: RETURN_ADDRESS,
    prompt: 'select_account',
    code_challenge_method: 's256',
  });
  expect(await app.getUserId()).toBe('mira');
  expect(isPendingOAuthRedirect(`${RETURN_ADDRESS}?code=x`)).toBe(false);
});

test('a closed browser is no failure', async () => {
  const app = setUp();
  expect(await app.signInWithOAuth('apple')).toBe('cancelled');
  expect(await app.getUserId()).toBeNull();
});

test.each([
  ['?error_description=Access+denied&code=x', 'Access denied'],
  ['?code=', 'The sign-in callback did not include a code'],
])('the return %s fails: %s', async (query, message) => {
  const app = setUp();
  await expect(app.completeAuthCallback(RETURN_ADDRESS + query, jest.fn())).rejects.toThrow(message);
  expect(app.hosted.requests).toEqual([]);
});

test('a link from an e-mail confirms the address, and signs in where the service gives tokens', async () => {
  const reply: ReplyEnvelope = { success: true };
  const app = setUp({ reply });
  const ask = jest.fn();
  expect(await app.completeAuthCallback(LINK, ask)).toBe('confirmed');
  // Nobody is signed in at the first link. At the second one it is the same account, and the hosted service isn't asked.
  for (const isSilent of [false, true]) {
    app.hosted.isSilent = isSilent;
    reply.result = app.hosted.issueTokens('mira');
    expect(await app.completeAuthCallback(`${LINK}&type=magiclink`, ask)).toBe('signed-in');
  }
  expect(ask).not.toHaveBeenCalled();
  expect(app.sent).toEqual([
    ['/api/no-auth/verify-otp', { tokenHash: 'abc', type: 'signup' }],
    ['/api/no-auth/verify-otp', { tokenHash: 'abc', type: 'magiclink' }],
    ['/api/no-auth/verify-otp', { tokenHash: 'abc', type: 'magiclink' }],
  ]);
  expect(await app.getUserId()).toBe('mira');
});

test.each([
  [true, 'signed-in', 'theo', ['SIGNED_OUT', 'SIGNED_IN']],
  [false, 'declined', 'mira', []],
])(
  'a link of another account replaces the signed-in one if the listener agrees: %s',
  async (agrees, end, user, told) => {
    const reply: ReplyEnvelope = { success: true };
    const revokePushRegistration = jest.fn(async () => {});
    const app = setUp({ reply, revokePushRegistration });
    reply.result = app.hosted.issueTokens('mira');
    await signIn(app);
    const events: string[] = [];
    app.client.onAuthStateChange((event) => void (event !== 'INITIAL_SESSION' && events.push(event)));
    reply.result = app.hosted.issueTokens('theo');
    const ask = jest.fn(async () => agrees);
    expect(await app.completeAuthCallback(LINK, ask)).toBe(end);
    expect(ask).toHaveBeenCalledWith('theo@example.com');
    expect([await app.getUserId(), events]).toEqual([user, told]);
    expect(app.hosted.requests.includes('POST /auth/v1/logout')).toBe(agrees);
    expect(revokePushRegistration).toHaveBeenCalledTimes(agrees ? 1 : 0);
  },
);

test('a link that was opened but could not sign in does so at the next try, without a second use', async () => {
  const reply: ReplyEnvelope = { success: true };
  const app = setUp({ reply });
  reply.result = app.hosted.issueTokens('mira');
  jest.spyOn(app.client, 'setSession').mockRejectedValueOnce(new Error('The answer was lost'));
  await expect(app.completeAuthCallback(LINK, jest.fn())).rejects.toThrow('The answer was lost');
  expect(await app.completeAuthCallback(LINK, jest.fn())).toBe('signed-in');
  expect(app.sent).toHaveLength(1);
  expect(await app.getUserId()).toBe('mira');
});

test('a link that is opened during a slow sign-out signs in after it, without a question', async () => {
  const clock = createFakeClock();
  const reply: ReplyEnvelope = { success: true };
  const app = setUp({ reply, clock, revokePushRegistration: () => new Promise(() => {}) });
  reply.result = app.hosted.issueTokens('mira');
  await signIn(app);
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  const signingOut = app.signOut();
  reply.result = app.hosted.issueTokens('theo');
  const ask = jest.fn();
  const signingIn = app.completeAuthCallback(LINK, ask);
  await until(async () => {
    await clock.advance(3000);
    return (await app.getUserId()) === 'theo';
  });
  await Promise.all([signingOut, signingIn]);
  expect(await app.getUserId()).toBe('theo');
  expect(ask).not.toHaveBeenCalled();
});

test.each([signIn, verify])(
  '%p answered too late leaves the account that has signed in meanwhile',
  async (operation) => {
    let answer = (_: ReplyEnvelope) => {};
    const reply = new Promise<ReplyEnvelope>((resolve) => (answer = resolve));
    const POST = async (path: string) => readReply('post', path, await reply);
    const app = setUp({ apiClient: { POST } as unknown as AuthServices['apiClient'] });
    const late = operation(app);
    const { accessToken, refreshToken } = app.hosted.issueTokens('theo');
    await app.client.setSession({ access_token: accessToken, refresh_token: refreshToken });
    answer({ success: true, result: app.hosted.issueTokens('mira') });
    await late;
    expect(await app.getUserId()).toBe('theo');
  },
);

test('signing out goes on when the push registration can’t be revoked', async () => {
  const reply: ReplyEnvelope = { success: true };
  const app = setUp({ reply, revokePushRegistration: () => Promise.reject(new Error('offline')) });
  reply.result = app.hosted.issueTokens('mira');
  await signIn(app);
  await app.signOut();
  expect(await app.getUserId()).toBeNull();
});

test.each([
  ['has no network', { isOnline: false }],
  ['gets no answer', { isSilent: true }],
  ['gets a failure', { isBroken: true }],
])('signing out works while the phone %s, and no token is kept', async (_, state) => {
  const clock = createFakeClock();
  const reply: ReplyEnvelope = { success: true };
  const app = setUp({ reply, clock });
  reply.result = app.hosted.issueTokens('mira');
  await signIn(app);
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  jest.spyOn(console, 'error').mockImplementation(() => {}); // The hosted client writes each failure there.
  Object.assign(app.hosted, state);
  const end = app.signOut();
  await until(() => app.hosted.requests.at(-1) === 'POST /auth/v1/logout');
  await clock.advance(3000);
  await end;
  expect(await app.getUserId()).toBeNull();
  expect([...app.hosted.stored.keys()]).toEqual([]);
});

test('the session of a deleted account ends without the hosted service', async () => {
  const reply: ReplyEnvelope = { success: true };
  const app = setUp({ reply });
  reply.result = app.hosted.issueTokens('mira');
  await signIn(app);
  const events: string[] = [];
  app.client.onAuthStateChange((event) => void events.push(event));
  app.hosted.isOnline = false;
  await app.forgetSession();
  expect(await app.getUserId()).toBeNull();
  expect(events).toContain('SIGNED_OUT');
});
