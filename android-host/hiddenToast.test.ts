import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

test('after a link has opened a page over a sheet, toasts are seen', { timeout: 120_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const secrets = await service.signIn();
  const app = await launchAndroidApp({ path: '/library', settings: service.settings, secrets });
  await app.tap('library-kind-lists');
  await app.tap('Morning Shelf');
  await app.see('Replace queue');
  await app.tap('More actions');
  await app.see('more-actions-sheet');
  app.open('/collections/51');
  await app.see('Add all to queue');
  await app.settle();
  await app.tap('Add all to queue');
  await app.see('toast');
  assert.deepEqual(app.problems, []);
});
