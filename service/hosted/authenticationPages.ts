/*
 * Answers the calls of a hosted sign-in service: who is signed in, new sessions, sign-out and the
 * page where the visitor chooses. On that page, an authorization code carrying the caller's
 * challenge is put into the return address. The token call later trades this code and the matching
 * verifier for a session. A refresh token leads to a new session by the same call, without a
 * challenge.
 */
import { createHash } from 'node:crypto';
import type { HostedUser } from '@/core/client/records/account';
import { choicePage, json, type Pages, type PlainReply } from '../http/pages';
import { parseJson } from '../http/readRequest';
import type { Listener } from '../world/listener';
import type { World } from '../world/world';
import { isReturnAddress } from './returnAddress';

/**
 * In seconds, like `expires_at`, which is why the milliseconds of `Date.now()` are divided by 1000
 * there.
 */
const HOUR = 3600;
const refuse = (error_description: string, status = 400) =>
  json({ error: 'invalid_grant', error_description, msg: error_description }, status);

const toUser = ({ id, email, account }: Listener) => ({
  id,
  email,
  aud: 'authenticated',
  role: 'authenticated',
  app_metadata: { provider: 'email', providers: ['email'] },
  user_metadata: { full_name: account.profile.UserName ?? undefined },
  identities: [],
  created_at: '2024-03-05T08:00:00Z',
});
// Checked only while compiling: `toUser` must return a complete `HostedUser`, yet keeps its own
// narrower type. At run time this line has no effect.
toUser satisfies (listener: Listener) => HostedUser;

/**
 * Renewing a session issues a new refresh token too, not just an access token.
 */
const createSession = (world: World, listener: Listener): PlainReply =>
  json({
    access_token: world.tokens.issue('access', listener),
    refresh_token: world.tokens.issue('refresh', listener),
    token_type: 'bearer',
    expires_in: HOUR,
    expires_at: Math.floor(Date.now() / 1000) + HOUR,
    user: toUser(listener),
  });

type TokenBody = { refresh_token?: string; auth_code?: string; code_verifier?: string } | undefined;

/** The hosted authentication service. It renews sessions and signs in through other companies. */
export const authenticationPages: Pages = {
  'get /auth/v1/user': ({ world, bearer }) => {
    const listener = world.findByToken(bearer);
    return listener ? json(toUser(listener)) : json({ msg: 'This session has ended.' }, 401);
  },
  'post /auth/v1/token': ({ world, url, body }) => {
    const sent = parseJson(body.toString()) as TokenBody;
    if (url.searchParams.get('grant_type') === 'refresh_token') {
      const listener = world.findListener(world.tokens.read('refresh', sent?.refresh_token)?.sub);
      return listener ? createSession(world, listener) : refuse('Invalid Refresh Token');
    }
    // Every grant type other than "refresh_token" ends up here and is treated as a code exchange.
    const code = world.tokens.read('authorization', sent?.auth_code);
    const listener = world.findListener(code?.sub);
    // The challenge was made from the verifier as SHA-256 in base64url, so the same steps must
    // give the same text. Another digest or encoding would refuse every sign-in.
    const proof = createHash('sha256')
      .update(sent?.code_verifier ?? '')
      .digest('base64url');
    if (!listener || code?.challenge !== proof) return refuse('This sign-in code is not valid.');
    return createSession(world, listener);
  },
  'post /auth/v1/logout': () => ({ status: 204, text: '' }),
  'get /auth/v1/authorize': ({ world, url, origin }) => {
    const { searchParams } = url;
    const target = searchParams.get('redirect_to') ?? '';
    // This must come before `answer` is used, because `new URL` throws on an address that can't be
    // parsed. A missing `redirect_to` becomes an empty text and is refused here as well.
    if (!isReturnAddress(target, origin, world.settings.returnOrigin))
      return json({ msg: 'This address is not allowed.' }, 400);
    const answer = (values: Record<string, string>) => {
      const address = new URL(target);
      // `set` keeps the other parameters of the address: "?tab=1" becomes "?tab=1&code=…".
      for (const [name, value] of Object.entries(values)) address.searchParams.set(name, value);
      return address.href;
    };
    const provider = (searchParams.get('provider') ?? 'another account').replace(/^\w/, (letter) =>
      letter.toUpperCase(),
    );
    const code = world.tokens.issue('authorization', world.mira, searchParams.get('code_challenge') ?? '');
    return choicePage('Sign in to Sonivex', `This page stands in for ${provider}.`, [
      { label: 'Continue as Mira', href: answer({ code }) },
      { label: 'Refuse', href: answer({ error: 'access_denied', error_description: 'The sign-in was refused.' }) },
      { label: 'Close', href: 'javascript:window.close()' },
    ]);
  },
};
