import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

test('an export to Notion is followed to its end on Android', { timeout: 60_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const secrets = await service.signIn();
  const app = await launchAndroidApp({ path: '/episodes/1102', settings: service.settings, secrets });
  await app.tap('episode-export-button');
  await app.tap('Notion');
  await app.tap('Send to Notion');
  await app.see('Exporting to Notion');
  await app.tap('Done');
  await app.see('Sent to Notion');
  assert.deepEqual(app.problems, []);
});
