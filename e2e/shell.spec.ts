import { expect } from '@playwright/test';
import { journey } from './journey';

journey('an address without a page opens in the browser, with Home behind it', async ({ app, context }) => {
  const opened = context.waitForEvent('page');
  await app.open('/blog/news?tag=a&tag=b&token=secret');
  await expect(await opened).toHaveURL(/\/blog\/news\?tag=a&tag=b#no_universal_links$/);
  await app.see('Home');
  await expect(app.page).toHaveURL(/\/home$/);
});

journey('a web address opens its section of the library', async ({ app }) => {
  await app.signIn();
  await app.open('/dashboard/clips');
  await expect(app.page.getByRole('tab', { name: 'Clips', selected: true })).toBeVisible();
});

journey('Shift and "?" list the keyboard shortcuts', async ({ app }) => {
  await app.open('/');
  await app.see('Home');
  // The keys are known just after the first screen.
  await expect(async () => {
    await app.page.keyboard.press('Shift+?');
    await expect(app.find('Keyboard shortcuts')).toBeVisible({ timeout: 1000 });
  }).toPass();
  await app.see('Keyboard shortcuts', 'Play or pause', 'Follow playback in transcript');
  await app.back();
  await app.seeNo('Keyboard shortcuts');
});

journey('the Enter key opens a tab', async ({ app }) => {
  await app.open('/');
  await app.find('tab-library').focus();
  await app.page.keyboard.press('Enter');
  await expect(app.page).toHaveURL(/\/library$/);
});

journey('the back key leaves a text field, its page, then a tab, and stays in the app', async ({ app }) => {
  await app.open('/');
  await app.tap('Library');
  await app.tap('Sign in');
  await app.tap('Continue with email');
  await app.tap('auth-email');
  await app.back();
  await expect(app.find('auth-email')).not.toBeFocused();
  for (const address of [/\/library$/, /\/home$/, /\/home$/]) {
    await app.back();
    await expect(app.page).toHaveURL(address);
  }
});

journey('Home left at its very end comes back at its end', async ({ app }) => {
  await app.open('/');
  await app.see('home-collections');
  const home = app.find('screen-home');
  const getRest = () => home.evaluate((list) => Math.round(list.scrollHeight - list.clientHeight - list.scrollTop));
  await expect(async () => {
    await home.evaluate((list) => (list.scrollTop = list.scrollHeight));
    await expect(app.find('The Crane That Stayed')).toBeInViewport({ timeout: 500 });
  }).toPass();
  await app.tap('The Crane That Stayed');
  await expect(app.page).toHaveURL(/\/episodes\//);
  await app.back();
  await app.see('screen-home');
  expect(await getRest()).toBe(0);
});

journey.describe('in a wide window', () => {
  journey.use({ viewport: { width: 1100, height: 800 } });

  journey('a page that only finishes a link has no tab bar', async ({ app }) => {
    await app.open('/reset-password');
    await app.see('This password reset link is invalid or incomplete.');
    await app.seeNo('floating-tab-bar');
    await app.tap('Sign in');
    await app.see('Continue with email');
  });

  journey('the tab bar floats at the left, and keeps its tab marked on the pages above', async ({ app }) => {
    await app.open('/');
    await app.see('floating-tab-bar');
    expect(await app.find('floating-tab-bar').boundingBox()).toEqual({ x: 12, y: 734, width: 312, height: 58 });
    await app.tap('floating-tab-library');
    await expect(app.find('floating-tab-library')).toHaveAttribute('aria-selected', 'true');
    await app.tap('floating-tab-sign-in');
    await app.see('Continue with email');
    await expect(app.find('floating-tab-library')).toHaveAttribute('aria-selected', 'true');
  });
});
