import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

test('a link that arrives in an e-mail signs in on Android, from the sign-in sheet too', async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const app = await launchAndroidApp({ path: '/confirm?token_hash=th-expired', settings: service.settings });
  await app.see('Try again');
  await app.tap('Back');
  await app.see('Continue with email');
  app.open('/confirm?token_hash=th-signin&type=magiclink');
  await app.see('tab-you');
  await app.seeNo('Continue with email');
  assert.deepEqual(app.problems, []);
});
