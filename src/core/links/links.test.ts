import { buildAppConfirmHandoff, buildAppResetPasswordHandoff } from './appLinks';
import { buildEpisodeShareUrl, buildPodcastShareUrl } from './shareLinks';

jest.mock('@/platform/share', () => ({}));

test('links to share open in the web app', () => {
  expect(buildEpisodeShareUrl('https://sonivex.example', 1101)).toBe('https://sonivex.example/dashboard/episodes/1101');
  expect(buildPodcastShareUrl('https://sonivex.example', 11)).toBe('https://sonivex.example/dashboard/podcasts/11');
});

test.each([
  [{ token_hash: ' th ' }, 'production', 'ai.sonivex://confirm?token_hash=th&type=signup', 'signup'],
  [
    { token_hash: ['a', 'b'], type: ' magiclink ' },
    'beta',
    'ai.sonivex.beta://confirm?token_hash=a&type=magiclink',
    'magiclink',
  ],
  [{ token_hash: 'a', type: 'recovery' }, 'beta', 'ai.sonivex.beta://confirm?token_hash=a&type=recovery', 'magiclink'],
])('%j confirms in the %s app', (params, variant, appUrl, kind) => {
  expect(buildAppConfirmHandoff(params, variant)).toMatchObject({ appUrl, kind });
});

test('an address and a secret lead to a new password, whatever signs are in them', () => {
  expect(buildAppResetPasswordHandoff({ email: 'mira+a@example.com', token: 'a b' }, 'production')).toEqual({
    appUrl: 'ai.sonivex://reset-password?email=mira%2Ba%40example.com&token=a+b',
    webHref: { pathname: '/reset-password', params: { email: 'mira+a@example.com', token: 'a b' } },
  });
});

test('a link that lacks a part leads nowhere', () => {
  expect(buildAppConfirmHandoff({ token_hash: '  ', type: 'signup' }, 'beta')).toBeNull();
  expect(buildAppResetPasswordHandoff({ email: 'mira@example.com' }, 'beta')).toBeNull();
  expect(buildAppResetPasswordHandoff({ token: 'rt' }, 'beta')).toBeNull();
});
