import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

const ANDROID_AUTO = 'com.google.android.projection.gearhead.SETTINGS';

test('the phone’s facts, and the settings of Android Auto', { timeout: 60_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const app = await launchAndroidApp({
    path: '/diagnostics',
    settings: service.settings,
    secrets: await service.signIn(),
    expo: {
      ExpoIntentLauncher: {
        startActivity: async () => {
          throw new Error('No Activity found to handle Intent');
        },
      },
    },
  });
  await app.see('1.0.0 (1)');
  await app.see('android 35');
  await app.see('Online · WIFI');
  app.back();

  app.open('/settings/android-auto');
  await app.tap('Open Android Auto settings');
  await app.see('Couldn’t open Android Auto settings. Open your phone’s Settings and search for Android Auto.');
  const actions = app.calls.filter(({ method }) => method === 'startActivity').map(({ args }) => args[0]);
  assert.deepEqual(actions, [ANDROID_AUTO]);
  assert.deepEqual(app.problems, []);
});
