import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

test('listening: play, seek, speed, queue, and back at each level', { timeout: 120_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const secrets = await service.signIn();
  const app = await launchAndroidApp({ path: '/library', settings: service.settings, secrets });
  const didCall = (name: string) => app.calls.some(({ method }) => method === name);
  const getQueue = () => app.stops().flatMap((stop) => /^adjustable: Reorder (.+)$/.exec(stop)?.[1] ?? []);
  const seeMiniPlayer = () =>
    app.waitFor(() => app.views.animated.get(app.find('episode-player')?.tag ?? 0)?.height === 58, 'the mini player');

  await seeMiniPlayer();
  await app.tap('mini-player-open');
  await app.tap('Play');
  await app.see('Pause');
  await app.swipe('player-seek', { x: 80 });
  await app.waitFor(() => didCall('seekTo'), 'a jump');

  await app.tap('player-speed');
  await app.tap('1.5×');
  await app.waitFor(() => app.stops().includes('radio: 1.5× (selected, checked)'), 'the new speed');
  await app.settle();
  app.back();
  await app.seeNo('Slower');

  await app.tap('player-queue');
  await app.waitFor(() => getQueue().join() === 'Evening Harbour,Small Bridges', 'the queue');
  await app.swipe('Play Evening Harbour', { x: -330 });
  await app.waitFor(() => getQueue().join() === 'Small Bridges', 'a shorter queue');
  app.back();
  await app.seeNo('Episode queue');

  // A pull on its header closes the player, and so does the back key.
  await app.swipe('player-header', { y: 400 });
  await seeMiniPlayer();
  await app.tap('mini-player-open');
  await app.see('player-queue');
  app.back();
  await seeMiniPlayer();
  assert.deepEqual(app.problems, []);
});
