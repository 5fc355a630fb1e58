// Which calls reach the phone's player and its media notification when the app only starts?
import assert from 'node:assert/strict';
import test from 'node:test';
import { setTimeout } from 'node:timers';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

test('a start without playing shows no media notification', { timeout: 60_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const app = await launchAndroidApp({ path: '/library', settings: service.settings, secrets: await service.signIn() });
  await app.see('mini-player-open');
  await new Promise<void>((r) => void setTimeout(r, 2000));
  const calls = app.calls
    .filter(({ method }) => /LockScreen|^play$/.test(String(method)))
    .map(({ method, args }) => `${method} ${JSON.stringify(args)}`);
  assert.deepEqual(calls, []);
});
