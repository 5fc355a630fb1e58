import console from 'node:console';
import { setTimeout } from 'node:timers';
import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';
import { textOf } from './views/viewTree';

/**
 * Android keeps the intent that began a task. If the process has ended and the listener comes back through "Recents" or
 * the icon, the activity is created again with that intent, and React Native's IntentModule.getInitialURL returns its
 * link once more. The listener is long signed in, and the link is used up.
 */
test('an app that was opened by a sign-in link yesterday opens as usual today', { timeout: 60_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const app = await launchAndroidApp({
    path: '/confirm?token_hash=th-expired&type=magiclink',
    settings: service.settings,
    secrets: await service.signIn(),
  });
  await new Promise((r) => void setTimeout(r, 4000));
  const texts = app.views
    .all()
    .filter((v) => v.name === 'RCTText')
    .map(textOf);
  console.log('SHOWN', texts);
  assert.ok(!texts.includes('Try again'));
});
