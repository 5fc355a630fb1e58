import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

test('the media notification appears when something is played, not when the app starts', async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const app = await launchAndroidApp({ path: '/library', settings: service.settings, secrets: await service.signIn() });
  const count = (method: string) => app.calls.filter((call) => call.method === method).length;
  await app.see('mini-player-open');
  await app.waitFor(() => count('replace') > 0, 'the last episode in the player');
  await app.settle();
  assert.equal(count('setActiveForLockScreen'), 0);

  await app.tap('Play');
  await app.waitFor(() => count('play') > 0, 'sound');
  assert.equal(count('setActiveForLockScreen'), 1);
  assert.deepEqual(app.problems, []);
});
