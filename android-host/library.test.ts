import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

test('the library, a list, a collection and the downloads open', { timeout: 60_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const secrets = await service.signIn();
  const app = await launchAndroidApp({ path: '/library', settings: service.settings, secrets });
  await app.see('episode-1101');
  await app.tap('library-kind-podcasts');
  await app.see('Ada Berg and Jonas Field');
  await app.tap('library-kind-clips');
  await app.see('When the harbour holds its breath');
  await app.tap('library-kind-lists');
  await app.tap('Morning Shelf');
  await app.see('Replace queue');
  await app.see('Onions, Forty Minutes');

  app.open('/collections/51');
  await app.see('Add all to queue');
  await app.see('Pickles for Beginners');

  app.open('/downloads');
  await app.see('No downloads yet');
  app.open('/downloads/ep-1101');
  await app.see('This episode is unavailable.');
  assert.deepEqual(app.problems, []);
});
