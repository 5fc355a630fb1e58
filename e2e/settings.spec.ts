import { expect } from '@playwright/test';
import { App } from './app';
import { journey } from './journey';

const DARK = { page: 'rgb(18, 16, 25)', text: 'rgb(251, 250, 247)' };

journey('a theme and a language change all that is on the screen, also below the sheet', async ({ app, page }) => {
  await app.signIn();
  await app.open('/library');
  await app.tap('You');
  await app.tap('Settings');
  await app.tap('General');
  await app.tap('Dark');
  await expect(app.find('Theme')).toHaveCSS('color', DARK.text);
  await expect(page.getByTestId('screen-library')).toHaveCSS('background-color', DARK.page);

  await app.tap(page.getByRole('button', { name: /^App language: / }).filter({ visible: true }));
  await app.tap('日本語');
  await app.see('全般');
  await expect(app.find('テーマ')).toBeVisible();
  await app.back();
  await app.see('設定');
  await app.back();
  await app.tap('閉じる');
  await app.see('ライブラリ', 'ポッドキャスト');
  await expect(page).toHaveURL(/\/library$/);
});

/** Home's sections from its top. */
const expectOnHome = ({ page }: App, titles: string[]) =>
  expect.poll(() => page.getByTestId('screen-home').getByRole('heading').allTextContents()).toEqual(titles);

journey('Home takes its sections in their new order at once', async ({ app }) => {
  await app.signIn();
  await app.open('/');
  await app.tap('Customize home sections');
  await app.dragRow('Reorder Latest', 'Reorder Collections');
  await app.tap('Show Popular podcasts');
  await expect(app.find('Show Popular podcasts')).not.toBeChecked();
  await app.tap('Close');
  await app.see('Discard changes?');
  await app.tap('Cancel');

  await app.rule({ method: 'PUT', path: '/api/user/config', status: 500 });
  await app.tap('Save');
  await app.see('Could not update Home sections');
  await app.tap('OK');
  await app.dropRules();
  await app.rule({ hang: true, path: '/api/trending', times: 99 });
  await app.tap('Save');
  await app.seeNo('home-customize-sheet');
  await expectOnHome(app, ['Latest', 'Collections', 'For you', 'Popular episodes']);
  await app.see('Ten Minutes of Quiet');
});

journey(
  'Home’s sections stay as another device has arranged them',
  async ({ app, baseURL, browser, extraHTTPHeaders }) => {
    await app.signIn();
    await app.open('/');
    await app.see('Collections');

    const elsewhere = await browser.newContext({ baseURL, extraHTTPHeaders, hasTouch: true });
    const other = new App(await elsewhere.newPage(), baseURL!);
    await other.signIn();
    await other.open('/home-customize');
    await other.dragRow('Reorder Latest', 'Reorder Collections');
    await other.tap('Save');
    await other.seeNo('home-customize-sheet');
    await elsewhere.close();

    await app.rule({ path: '/api/no-auth/config', delayMs: 1000 });
    await app.tap('Customize home sections');
    await app.tap('Save');
    await app.seeNo('home-customize-sheet');
    await expectOnHome(app, ['Latest', 'Collections', 'For you', 'Popular episodes', 'Popular podcasts']);
  },
);

journey('another content language brings other recommendations', async ({ app, page }) => {
  const select = page.getByRole('button', { name: /^Preferred content language: / }).filter({ visible: true });
  const countTrending = async () =>
    (await app.requests()).filter(({ path }) => path.startsWith('/api/trending')).length;
  await app.signIn();
  await app.open('/');
  await app.see('Collections');
  await app.tap('You');
  await app.tap('Settings');
  await app.tap('General');
  const before = await countTrending();
  await app.tap(select);
  await app.tap('Japanese');
  await expect(select).toHaveText('Japanese');
  await expect.poll(countTrending).toBeGreaterThan(before);

  await app.rule({ method: 'PUT', path: '/api/user/profile', status: 500 });
  await app.tap(select);
  await app.tap('Korean');
  await app.see('Could not update content language');
  await app.tap('OK');
  await expect(select).toHaveText('Japanese');
});

journey('settings that the service did not tell are asked for again', async ({ app, page }) => {
  const keepsAwake = page.getByRole('switch', { name: 'Keep screen awake' });
  await app.signIn();
  await app.rule({ path: '/api/no-auth/config', status: 500, times: 9 });
  await app.open('/settings/general');
  await app.see('account-settings-unavailable');
  await expect(keepsAwake).toBeDisabled();
  await app.dropRules();
  await app.tap('Close');
  await app.tap('You');
  await app.tap('Settings');
  await app.tap('General');
  await app.tap('Keep screen awake');
  await expect(keepsAwake).toBeChecked();
  await app.seeNo('account-settings-unavailable');
});

journey.describe('in a low window', () => {
  journey.use({ viewport: { width: 390, height: 560 } });

  journey('a section that is held at the lower edge gets to the end of the list', async ({ app, page }) => {
    await app.signIn();
    await app.open('/settings/general');
    await app.see('screen-settings-general');
    // At a start on this page, the items about clips come last and move those below them.
    await expect(app.find('Headphone shortcut')).toBeVisible();
    await app.tap('Customize home sections');
    await app.dragRow('Reorder Collections', 'Save', { until: 'Latest' });
    await expect(page.getByLabel(/^Reorder /).last()).toHaveAccessibleName('Reorder Collections');

    await app.back();
    await app.tap('Cancel');
    // The page can be left while the service takes its time. The page below must not go, too, when it has answered.
    const answer = await app.holdBack('PUT', /\/api\/user\/config$/);
    const saved = page.waitForResponse((response) => response.url().endsWith('/api/user/config'));
    await app.tap('Save');
    await app.back();
    await app.see('screen-settings-general');
    answer();
    await saved;
    await app.tap('Customize home sections');
    await expect(page.getByLabel(/^Reorder /).last()).toHaveAccessibleName('Reorder Collections');
  });
});
