import { expect } from '@playwright/test';
import { buildAppConfirmHandoff, buildAppResetPasswordHandoff, type AppAuthHandoff } from '../src/core/links/appLinks';
import { journey } from './journey';

const PASSWORD = 'Listen123';

/** Where a link from an e-mail leads in a browser. */
const toPage = (link: AppAuthHandoff | null) =>
  `${link!.webHref.pathname}?${new URLSearchParams(link!.webHref.params)}`;
const toConfirmation = (token_hash: string) =>
  toPage(buildAppConfirmHandoff({ token_hash, type: 'magiclink' }, 'beta'));

journey('a code from an e-mail signs in, and the sign-in tab becomes the account tab', async ({ app }) => {
  await app.open('/');
  await app.see('Home', 'Ask', 'Library');
  await app.tap('Sign in');
  await app.see('Sign in to Sonivex', 'Continue with Google', 'Continue with Apple', 'Continue with GitHub');
  await app.tap('Continue with email');
  await app.type(' mira@example.com ', 'auth-email');
  await app.tap('Email me a magic link');
  await app.see('Check your inbox', 'mira@example.com');
  await app.type('12 34-5', 'auth-email-code');
  await expect(app.find('auth-verify-email-code')).toBeDisabled();
  await app.type('12 34-56', 'auth-email-code');
  await app.tap('Verify and sign in');
  await app.see('You');
  await app.seeNo('Check your inbox');
});

journey('a password signs in once, however often the button is pressed', async ({ app }) => {
  await app.open('/sign-in?redirect=/podcasts/11');
  await app.tap('Sign in with password');
  await app.type('mira@example.com', 'auth-email');
  await app.type('wrong', 'auth-password');
  await app.tap('auth-submit');
  await app.see('The email or password is incorrect.');
  await app.tap('OK');
  await app.type(PASSWORD, 'auth-password');
  await app.rule({ method: 'POST', path: '/api/no-auth/signin', delayMs: 300 });
  await app.find('auth-submit').evaluate((button: HTMLElement) => {
    button.click();
    button.click();
  });
  await expect(app.page).toHaveURL(({ pathname }) => pathname === '/podcasts/11');
  const asked = (await app.requests()).filter(({ path }) => path === '/api/no-auth/signin');
  expect(asked).toHaveLength(2); // the refused one, and one for both presses
  await app.open('/');
  await app.see('You');
});

journey('another account signs in', async ({ app, context }) => {
  await app.open('/library');
  await app.tap('Sign in');
  const opened = context.waitForEvent('page');
  await app.tap('Continue with GitHub');
  await (await opened).getByText('Continue as Mira').click();
  await app.see('You');
  await expect(app.page).toHaveURL(/\/library$/);
});

journey('an expired link shows an error, and leads back to the sign-in', async ({ app }) => {
  await app.open(toConfirmation('th-expired'));
  await app.see('Sonivex could not complete this sign-in link. Return to sign in and try again.', 'Try again');
  await app.tap('Try again');
  await app.see('Try again');
  await app.tap('Back');
  await app.see('Continue with email');
});

journey('a link from an e-mail signs in and ends on Home', async ({ app }) => {
  await app.open(`/app${toConfirmation('th-signin')}`);
  await app.see('You');
  await expect(app.page).toHaveURL(/\/home$/);
});

journey('a forgotten password is replaced by a new one', async ({ app }) => {
  await app.open(toPage(buildAppResetPasswordHandoff({ email: 'mira@example.com', token: 'rt-good' }, 'beta')));
  await app.type('listen456', 'reset-password');
  await app.type('listen456', 'reset-confirm-password');
  await app.tap('reset-submit');
  await expect(app.page.getByRole('alert')).toHaveText([
    'At least 8 characters with uppercase, lowercase, and a number.',
  ]);
  await app.type('Listen456', 'reset-password');
  await app.tap('reset-submit');
  await app.see('The passwords do not match.');
  await app.type('Listen456', 'reset-confirm-password');
  await app.tap('reset-submit');
  await app.see('Password updated');
  await app.tap('Sign in');
  await app.see('Sign in to Sonivex');
});

journey('a visitor who signs in from the transcript stays there', async ({ app, page }) => {
  await app.open('/episodes/1101');
  await app.tap('scrollable-tab-transcript');
  const prompt = page.getByRole('button', { name: 'Sign in' }).filter({ visible: true }).last();
  await prompt.scrollIntoViewIfNeeded();
  await prompt.tap();
  await app.tap('Sign in with password');
  await app.type('mira@example.com', 'auth-email');
  await app.type(PASSWORD, 'auth-password');
  await app.tap('auth-submit');
  await app.see('Chat with episode', 'transcript-sentence-1');
  await expect(page.getByRole('tab', { name: 'Transcript' })).toHaveAttribute('aria-selected', 'true');
});
