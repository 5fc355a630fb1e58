import { randomUUID } from 'node:crypto';
import { expect, test, type Browser } from '@playwright/test';
import { App } from './app';
import { launchBrowser } from './browser';

/**
 * A journey through the app in a browser:
 *
 *     journey('an episode opens from Home', async ({ app }) => {
 *       await app.signIn();
 *       await app.open('/');
 *       await app.tap('How Tides Keep Time');
 *       await app.see('Two bulges, one moon');
 *     });
 *
 * Each has a fresh sample library of its own, so that journeys run beside each other.
 */
export const journey = test.extend<{ app: App }, { browser: Browser }>({
  browser: [
    // eslint-disable-next-line no-empty-pattern -- Playwright reads the names of the parts from here
    async ({}, provide) => {
      const browser = await launchBrowser();
      await provide(browser);
      await browser.close();
    },
    { scope: 'worker' },
  ],
  extraHTTPHeaders: async ({ extraHTTPHeaders }, provide) =>
    provide({ ...extraHTTPHeaders, 'sonivex-world': randomUUID() }),
  app: async ({ page, baseURL }, provide) => {
    const thrown: string[] = [];
    page.on('pageerror', (error) => thrown.push(error.stack ?? error.message));
    await provide(new App(page, baseURL!));
    // The page may still be reading something. The journey's answers to it must not fail now.
    await page.unrouteAll({ behavior: 'ignoreErrors' });
    expect(thrown, 'errors that nothing in the app caught').toEqual([]);
  },
});
