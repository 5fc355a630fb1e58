import { expect } from '@playwright/test';
import type { App } from './app';
import { journey } from './journey';

const lastRequest = (app: App) => expect.poll(async () => (await app.requests()).at(-1)?.path);

/**
 * Signs in while nothing answers, until the app gives up. After 30 s it asks whether the service can be reached at all.
 */
async function signInInVain(app: App): Promise<void> {
  await app.tap('auth-submit');
  await lastRequest(app).toBe('/api/no-auth/signin');
  await app.page.clock.fastForward(30_000);
  await lastRequest(app).toBe('/api/no-auth/version');
  await app.page.clock.fastForward(5000);
  await app.see("Can't connect to Sonivex. Check your connection and try again.");
  await app.tap('OK');
}

journey('an outage shows one message, and the app works again once the service answers', async ({ app, page }) => {
  const notice = page.getByText(/^Can't reach 127\.0\.0\.1:\d+\. Check your network and proxy settings, or restart/);
  await page.clock.install();
  await app.open('/sign-in');
  await app.tap('Sign in with password');
  await app.type('mira@example.com', 'auth-email');
  await app.type('Listen123', 'auth-password');
  await app.rule({ method: 'POST', path: '/api/no-auth/signin', hang: true, times: 2 });
  await app.rule({ path: '/api/no-auth/version', hang: true, times: 2 });

  await signInInVain(app);
  await app.see(notice);
  await page.clock.fastForward(10_000);
  await expect(notice).toBeHidden();
  await signInInVain(app);
  await expect(notice).toBeHidden();

  await app.tap('auth-submit');
  await app.see('You');
});
