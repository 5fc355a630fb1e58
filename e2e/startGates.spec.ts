import { expect } from '@playwright/test';
import { journey } from './journey';

const FONTS = '**/*.ttf';
const EVERYTHING_ASKED = /\/(api|auth)\//;

journey('nothing shows before the fonts are loaded', async ({ app, page }) => {
  const letThrough = await app.holdBack('GET', /\.ttf$/);
  const asked = page.waitForRequest(FONTS);
  await page.goto('/', { waitUntil: 'commit' }); // the page only counts as loaded with its fonts
  await asked;
  await expect(page.locator('body')).toHaveText('', { useInnerText: true });
  letThrough();
  await app.see('Home');
});

journey('the app starts even if its fonts cannot be loaded', async ({ app, page }) => {
  await page.route(FONTS, (route) => route.abort());
  await app.open('/');
  await app.see('Home');
});

journey('the tab bar waits for no reply, and the first tab for at most five seconds', async ({ app, page }) => {
  await app.signIn();
  await page.route(EVERYTHING_ASKED, () => {}); // never answered
  await app.open('/');
  await app.see('You', 'Loading…');
  await expect(page).toHaveURL(/\/$/);
  await expect(page).toHaveURL(/\/home$/);
});
