import console from 'node:console';
import { setTimeout } from 'node:timers';
import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';
import { textOf } from './views/viewTree';

/**
 * Android has ended the process in the background; the app's card is still in "Recents". A tapped link creates the
 * activity again with the intent that once began the task (the icon), and brings the link as a new intent right after.
 * React Native has no script yet and drops it (ReactHostImpl.onNewIntent), and nobody calls `setIntent`: so
 * IntentModule.getInitialURL gives null. Only expo-linking's static address holds the link.
 */
test('a link opens its page after Android has ended the app', { timeout: 60_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const app = await launchAndroidApp({
    settings: service.settings,
    secrets: await service.signIn(),
    turbo: { IntentAndroid: { getInitialURL: async () => null } },
    expo: { ExpoLinking: { getLinkingURL: () => 'ai.sonivex.beta://podcasts/11' } },
  });
  await app.see('Home');
  await new Promise((r) => void setTimeout(r, 4000));
  const texts = app.views
    .all()
    .filter((v) => v.name === 'RCTText')
    .map(textOf);
  console.log('SHOWN', texts.slice(0, 14), 'podcast page:', texts.includes('Ada Berg and Jonas Field'));
  assert.ok(texts.includes('Ada Berg and Jonas Field'));
});
