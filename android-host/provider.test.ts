import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

test('a provider’s page signs in on Android, and its return opens no page of the app', async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const secrets: Record<string, string> = {};
  const app = await launchAndroidApp({ path: '/podcasts/11', settings: service.settings, secrets });
  await app.see('Ada Berg and Jonas Field');
  /** Opens the provider's page and follows its link with this label back to the app. */
  const choose = async (label: string) => {
    const getPages = () => app.calls.filter(({ method }) => method === 'openBrowserAsync');
    const before = getPages().length;
    await app.tap('Continue with GitHub');
    const page = await app.waitFor(() => getPages()[before], 'the page of the provider');
    const html = await service.readPage(String(page.args[0]));
    const address = new RegExp(`href="([^"]*)"[^>]*>${label}<`).exec(html)![1]!;
    app.open(address.replaceAll('&amp;', '&'));
    app.comeBack();
  };

  app.open('/sign-in');
  await choose('Refuse');
  await app.see('The sign-in was refused.');
  await app.tap('OK');
  await choose('Continue as Mira');
  await app.waitFor(() => app.views.find('tab-you'), 'the pages of an account');
  await app.seeNo('Continue with GitHub');
  await app.see('Ada Berg and Jonas Field');
  assert.ok('sonivex.session' in secrets);
  assert.deepEqual(app.problems, []);
});
