import assert from 'node:assert/strict';
import test from 'node:test';
import texts from '../src/locales/en/auth';
import { buildAppConfirmHandoff } from '../src/core/links/appLinks';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

test('a link from an e-mail signs in', async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const expired = buildAppConfirmHandoff({ token_hash: 'th-expired' }, 'beta')!;
  const app = await launchAndroidApp({ path: expired.appUrl, settings: service.settings });
  await app.see('Try again');
  await app.tap('Back');
  await app.tap('Continue with email');

  // Without network, the phone's own error is no message for a listener.
  app.setOffline(true);
  await app.write('auth-email', 'mira@example.com');
  await app.tap('Email me a magic link');
  await app.see(texts.actionFailed);
  await app.tap('OK');
  app.setOffline(false);

  app.open(buildAppConfirmHandoff({ token_hash: 'th-signin', type: 'magiclink' }, 'beta')!.appUrl);
  await app.see('tab-you');
  await app.seeNo('Continue with email');
  assert.deepEqual(app.problems, []);
});
