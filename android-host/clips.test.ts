import assert from 'node:assert/strict';
import test from 'node:test';
import { setTimeout as pause } from 'node:timers/promises';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

test('without the native audio module, the app itself captures a clip', { timeout: 60_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const secrets = await service.signIn();
  const app = await launchAndroidApp({ path: '/library', settings: service.settings, secrets });
  const propsOf = (button: string) => app.find(button)?.props;
  const seeLabel = (button: string, label: string) =>
    app.waitFor(() => propsOf(button)?.accessibilityLabel === label, `${button} that says "${label}"`);

  await app.waitFor(() => propsOf('mini-player-toggle')?.accessibilityState?.busy === false, 'an episode at hand');
  await app.tap('mini-player-toggle');
  await seeLabel('mini-player-toggle', 'Pause');
  await app.tap('mini-player-clip');
  await seeLabel('mini-player-clip', 'Clip saved');

  const isSent = async () =>
    (await service.requests()).some(({ method, path }) => method === 'POST' && path === '/api/user/clips');
  for (let tries = 0; !(await isSent()); tries++) {
    assert(tries < 200, 'The clip was never sent');
    await pause(50);
  }
  assert.deepEqual(app.problems, []);
});
