import type { AuthTokens } from '@/core/client/records/account';
import type { ReplyEnvelope } from '@/core/client/records/common';
import type { Routes } from '../http/calls';
import { accept, Failure, refuse } from '../http/replies';
import type { Listener } from '../world/listener';
import type { World } from '../world/world';

const GOOD_CODE = '123456';
const GOOD_RESET_TOKEN = 'rt-good';

/** Accounts that show the errors of a sign-in. */
const refusals: Record<string, ReplyEnvelope<never>> = {
  'unconfirmed@example.com': refuse('email-not-confirmed', 'Email not confirmed'),
  'limited@example.com': refuse('rate-limited', 'Too many requests'),
  'taken@example.com': refuse('user-exists', 'User already registered'),
};
const getRefusal = (email: string) => refusals[email.trim().toLowerCase()];

const issueTokens = (world: World, listener: Listener): AuthTokens => ({
  accessToken: world.tokens.issue('access', listener),
  refreshToken: world.tokens.issue('refresh', listener),
});

export const signInRoutes = {
  '/api/no-auth/signin': {
    post: ({ world, body: { email, password } }) => {
      const listener = world.findByEmail(email);
      if (listener?.account.password === password) return accept(issueTokens(world, listener));
      return getRefusal(email) ?? refuse('invalid-credentials', 'Invalid login credentials');
    },
  },
  '/api/no-auth/magic-link': { post: ({ body }) => getRefusal(body.email) ?? accept() },
  '/api/no-auth/forgot-password': { post: ({ body }) => getRefusal(body.email) ?? accept() },
  '/api/no-auth/email-otp': {
    post: ({ world, body: { email, otp } }) => {
      const listener = world.findByEmail(email);
      if (listener && otp === GOOD_CODE) return accept(issueTokens(world, listener));
      return getRefusal(email) ?? refuse('invalid-code', 'Token has expired or is invalid');
    },
  },
  '/api/no-auth/verify-otp': {
    post: async ({ world, body: { tokenHash } }) => {
      if (tokenHash === 'th-signin') return accept(issueTokens(world, world.mira));
      if (tokenHash === 'th-confirm') return accept();
      if (tokenHash === 'th-error') throw new Failure(500);
      if (tokenHash === 'th-slow') await world.pause(2000);
      return refuse('invalid-code', 'Token has expired or is invalid');
    },
  },
  '/api/no-auth/reset-password': {
    post: ({ world, body: { request } }) => {
      const listener = world.findByEmail(request.email);
      if (!listener || request.token !== GOOD_RESET_TOKEN) return refuse('expired', 'This link has expired.');
      listener.account.password = request.newPassword;
      return accept();
    },
  },
  '/api/user/reset-password-email': { post: () => accept() },
} satisfies Routes;
