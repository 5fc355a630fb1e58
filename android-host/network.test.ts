import assert from 'node:assert/strict';
import test from 'node:test';
import texts from '../src/locales/en/common';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';
import { textOf } from './views/viewTree';

test('the app and a bad network', { timeout: 180_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const shared: string[] = [];
  const app = await launchAndroidApp({
    path: '/episodes/1101',
    settings: service.settings,
    secrets: await service.signIn(),
    expo: { ExpoSharing: { shareAsync: async (uri: string) => void shared.push(uri) } },
  });
  const { network } = app;

  await t.test('an export whose transfer breaks off is not shared', async () => {
    network.breaksOff = '/api/user/send/markdown';
    await app.tap('episode-export-button');
    await app.tap('Markdown');
    await app.tap('Share Markdown');
    await app.see('Export failed');
    assert.deepEqual(shared, []);

    network.breaksOff = null;
    await app.tap('OK');
    await app.seeNo('Export failed');
    await app.tap('Share Markdown');
    await app.waitFor(() => shared.length === 1, 'the whole file');
    app.back();
    await app.see('Connected services');
    app.back();
    await app.seeNo('Export episode');
  });

  await t.test('pages load while a download waits for a cover', async () => {
    network.noAnswer = '/media/covers';
    await app.tap('More actions');
    await app.tap('Download');
    await app.see('Download episode');
    await app.tap('Download');
    await app.waitFor(() => app.calls.some(({ method }) => method === 'downloadFileAsync'), 'the first cover');
    app.open('/collections');
    await app.see('Before Breakfast');
    network.noAnswer = null;
  });

  await t.test('a connection that went silent is given up, and the page loads', async () => {
    network.fetchConnection.goSilent();
    app.open('/podcasts/11');
    await app.see('Ada Berg and Jonas Field');
  });

  await t.test('without network, a listener reads words for listeners', async () => {
    app.open('/ask');
    await app.see('Recommend episodes on building focus and lasting habits.');
    app.setOffline(true);
    await app.tap('Recommend episodes on building focus and lasting habits.');
    await app.see('Try again');
    const shown = app.views.all().filter(({ name }) => name === 'RCTText');
    assert.deepEqual(
      shown.map(textOf).filter((text) => /fetch|java|request failed/i.test(text)),
      [],
    );

    app.open('/lists/21');
    await app.see(texts.offlineHint);
    app.setOffline(false);
    await app.see('Onions, Forty Minutes');
  });
});
