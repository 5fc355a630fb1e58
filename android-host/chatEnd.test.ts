import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

test('who touches a conversation at its end still sees the end of the answer', { timeout: 60_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const secrets = await service.signIn();
  const app = await launchAndroidApp({ path: '/episodes/ep-1101/chat', settings: service.settings, secrets });
  const { scrollers } = app.views;
  const getList = () => app.find('chat-messages')!;
  const getDistance = () => scrollers.endOf(getList()) - scrollers.offsetOf(getList());

  await app.write('Ask about this episode…', 'long');
  await app.tap('Send');
  await app.waitFor(() => scrollers.offsetOf(getList()) > 200 && getDistance() < 64, 'the end of the conversation');
  await app.swipe('chat-messages', { y: 60 });
  // The answer grows meanwhile: on a busy machine by more than one swipe.
  do await app.swipe('chat-messages', { y: -700 });
  while (getDistance() >= 64 || app.find('Jump to latest'));
  const end = scrollers.endOf(getList());
  await app.waitFor(() => scrollers.endOf(getList()) > end + 200, 'a longer answer');
  await app.waitFor(() => getDistance() < 64, 'the end of the answer');
  assert.equal(app.find('Jump to latest'), undefined);
});
