import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

test('Home, a podcast and a search show what the service has', { timeout: 60_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const app = await launchAndroidApp({
    path: '/home',
    settings: { ...service.settings, appleDirectoryUrl: `${service.settings.apiUrl}/local/apple/search` },
    secrets: await service.signIn(),
  });

  for (const section of ['collections', 'foryou', 'episodes', 'podcasts', 'latest']) await app.see(`home-${section}`);
  await app.see('The Sleeping Car to Trieste');

  app.open('/podcasts/11');
  await app.see('Ada Berg and Jonas Field');
  await app.see('episode-1101');
  await app.tap('Ready, 36');
  await app.tap('Sort: Newest');
  await app.tap('Oldest');
  await app.seeNo('episode-1101');

  app.open('/search?q=tide');
  await app.see('Episodes, 25');
  app.open('/search?q=harbour');
  await app.see('Episodes, 10');
  await app.tap('Podcasts');
  await app.see('From the podcast directory');
  await app.see('The Harbour Dentist');

  // Notices appear while the listener is away.
  app.open('/home');
  await app.see('Chapters you can read');
  await app.tap('Dismiss announcement');
  await app.seeNo('Chapters you can read');
  assert.deepEqual(app.problems, []);
});
