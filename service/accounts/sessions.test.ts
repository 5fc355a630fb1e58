import { createHash } from 'node:crypto';
import { startService } from '../startService';
import { openService } from '../test/openService';

const enter = openService();

test.each([
  ['mira@example.com', 'wrong', 'Invalid login credentials'],
  ['unconfirmed@example.com', 'any', 'Email not confirmed'],
  ['taken@example.com', 'any', 'User already registered'],
])('%s with the password "%s" is refused', async (email, password, errorMessage) => {
  const app = await enter('sign-in');
  const { data } = await app.POST('/api/no-auth/signin', { body: { email, password } });
  expect(data).toMatchObject({ success: false, errorMessage });
});

test.each([
  ['an account page', '/api/user/profile', { none: 401, bad: 401, good: 200 }],
  ['a public page', '/api/no-auth/config', { none: 200, bad: 401, good: 200 }],
  ['a stored answer', '/api/ai/answer?hash=ans-plain', { none: 200, bad: 200, good: 200 }],
])('%s has its own rule for callers with and without a token', async (_, path, expected) => {
  const app = await enter('access');
  const ask = async (token?: string) =>
    (await app.send('GET', path, undefined, token ? { authorization: `Bearer ${token}` } : {})).status;
  const forged = `${app.token.slice(0, -4)}AAAA`;
  expect({ none: await ask(), bad: await ask(forged), good: await ask(app.token) }).toEqual(expected);
});

test('a session can be renewed, survives a restart, and belongs to one account', async () => {
  const app = await enter('renewal');
  const { data } = await app.POST('/api/no-auth/signin', {
    body: { email: 'theo@example.com', password: 'Listen123' },
  });
  const renewed = await app.send('POST', '/auth/v1/token?grant_type=refresh_token', {
    refresh_token: data!.result!.refreshToken,
  });
  const session = (await renewed.json()) as { access_token: string; expires_in: number };
  expect(session.expires_in).toBe(3600);

  const restarted = await startService({ port: 0 });
  const user = await fetch(`${restarted.origin}/auth/v1/user`, {
    headers: { authorization: `Bearer ${session.access_token}` },
  });
  expect(await user.json()).toMatchObject({ email: 'theo@example.com' });
  await restarted.close();
});

test('a sign-in through another company needs the verifier of its code', async () => {
  const app = await enter('authorisation');
  const challenge = createHash('sha256').update('the verifier').digest('base64url');
  const open = (target: string) =>
    app.send('GET', `/auth/v1/authorize?provider=google&code_challenge=${challenge}&redirect_to=${target}`);
  expect((await open('https://elsewhere.example.com/')).status).toBe(400);

  const page = await (await open('ai.sonivex.beta://oauth-callback')).text();
  const code = /oauth-callback\?code=([^"]+)/.exec(page)![1];
  const exchange = async (code_verifier: string) =>
    (await app.send('POST', '/auth/v1/token?grant_type=pkce', { auth_code: code, code_verifier })).status;
  expect(await exchange('another one')).toBe(400);
  expect(await exchange('the verifier')).toBe(200);
});
