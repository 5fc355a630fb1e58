import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

const MIRA = '5f0c1f2e-7a64-4c1b-9a55-000000000001';
const THEO = '5f0c1f2e-7a64-4c1b-9a55-000000000002';
const createMessage = (episodeSeq: string, recipientUserId = MIRA) => ({
  data: { type: 'transcribe-done', environment: 'beta', episodeSeq, recipientUserId },
  messageId: `message-${episodeSeq}`,
});

test('a notification starts the app on its episode, and the next one is announced while a sheet is open', async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const app = await launchAndroidApp({
    path: '/',
    settings: { ...service.settings, pushEnabled: true },
    secrets: await service.signIn(),
    turbo: { NativeRNFBTurboMessaging: { getInitialNotification: async () => createMessage('1101') } },
  });
  await app.see('How Tides Keep Time');
  await app.see('Executive brief');

  await app.tap('mini-player-open');
  await app.tap('player-speed');
  await app.see('Playback speed');
  app.receive('messaging_message_received', createMessage('1102', THEO));
  app.receive('messaging_message_received', createMessage('1103'));
  await app.tap('Your episode is ready');
  await app.seeNo('Playback speed');
  await app.see('Storm Glass');

  app.receive('messaging_notification_opened', createMessage('1102', THEO));
  await app.see('This notification belongs to another account');

  // The phone reports the first notification again to new screens.
  app.closeScreens();
  await app.seeNo('tab-home');
  app.reopenScreens();
  await app.see('tab-home');
  await app.settle();
  assert.equal(app.find('Executive brief'), undefined);
  assert.deepEqual(app.problems, []);
});
