/*
 * Checks that link parameters become an app address and a web route with the same values, or null
 * when a required one is blank.
 */
import { buildAppConfirmHandoff, buildAppResetPasswordHandoff } from './appLinks';

test('a link without a type confirms a new account, any other type signs in', () => {
  // Only the first value of a repeated parameter counts, and it is trimmed. Its plus is escaped in
  // `appUrl` but stays raw in `webHref`.
  expect(buildAppConfirmHandoff({ token_hash: [' a+b ', 'c'] }, 'production')).toEqual({
    appUrl: 'ai.sonivex://confirm?token_hash=a%2Bb&type=signup',
    kind: 'signup',
    webHref: { pathname: '/confirm', params: { token_hash: 'a+b', type: 'signup' } },
  });
  expect(buildAppConfirmHandoff({ token_hash: 'a', type: ' email ' }, 'beta')).toMatchObject({
    appUrl: 'ai.sonivex.beta://confirm?token_hash=a&type=email',
    kind: 'magiclink',
  });
});

test('a new password needs the address and the token', () => {
  const link = buildAppResetPasswordHandoff({ email: 'mira+a b@example.com', token: 't' }, 'beta');
  // The query encoding writes a space as '+', so a real plus has to become %2B.
  expect(link?.appUrl).toBe('ai.sonivex.beta://reset-password?email=mira%2Ba+b%40example.com&token=t');
  expect(buildAppResetPasswordHandoff({ email: 'mira@example.com', token: ' ' }, 'beta')).toBeNull();
  expect(buildAppConfirmHandoff({ token_hash: ' ', type: 'signup' }, 'beta')).toBeNull();
});
