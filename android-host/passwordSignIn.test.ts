import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

test('a wrong password is refused, and the right one opens Home', async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const app = await launchAndroidApp({ settings: service.settings });
  await app.tap('Sign in');
  await app.tap('Sign in with password');
  await app.write('auth-email', 'mira@example.com');
  await app.write('auth-password', 'wrong');
  await app.tap('auth-submit');
  await app.see('The email or password is incorrect.');
  await app.tap('OK');

  await app.write('auth-password', 'Listen123');
  await app.tap('auth-submit');
  await app.see('tab-you');
  await app.see('screen-home');
  await app.seeNo('auth-submit');
  assert.deepEqual(app.problems, []);
});
