import assert from 'node:assert/strict';
import test from 'node:test';
import { buildAppResetPasswordHandoff } from '../src/core/links/appLinks';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

test('each link opens its page over the running app, with its values as they were written', async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const secrets = await service.signIn();
  // A page in a sheet starts the app, and the tabs and the player stand below it.
  const app = await launchAndroidApp({ path: '/dashboard/settings/account', settings: service.settings, secrets });
  await app.see('Account');
  await app.see('mini-player-open');
  app.back();
  await app.seeNo('Account');

  // The open player gives way, with its sheet.
  await app.tap('mini-player-open');
  const { tag } = await app.see('episode-player');
  const seePlayer = (height: number) =>
    app.waitFor(() => app.views.animated.get(tag)?.height === height, `a player ${height} points high`);
  await seePlayer(915);
  await app.tap('player-speed');
  await app.see('Playback speed');
  app.open('/ask');
  await seePlayer(58);
  await app.seeNo('Playback speed');

  // The same link twice opens one page.
  for (const token of ['first', 'second'])
    app.open(buildAppResetPasswordHandoff({ email: 'mira@example.com', token }, 'beta')!.appUrl);
  await app.see('Choose a new password');
  app.back();
  await app.seeNo('Choose a new password');

  // What the app has no page for opens in the browser.
  for (const link of ['/_sitemap', '/news?q=a&q=b%26c%25#part']) {
    app.open(link);
    await app.settle();
  }
  const opened = app.calls.filter(({ method }) => method === 'openBrowserAsync').map(({ args }) => String(args[0]));
  assert.deepEqual(
    opened.map((address) => address.replace(service.settings.apiUrl, '')),
    ['/_sitemap#no_universal_links', '/news?q=a&q=b%26c%25#no_universal_links'],
  );
  assert.deepEqual(app.problems, []);
});
