import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';
import { createAudioPlayerClass } from './phone/audioPlayer';

test('the next episode starts while the phone is put away', async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const app = await launchAndroidApp({
    path: '/library',
    settings: service.settings,
    secrets: await service.signIn(),
    expo: { ExpoAudio: { AudioPlayer: createAudioPlayerClass(3) } },
  });
  const countStarts = () => app.calls.filter(({ method }) => method === 'play').length;
  await app.tap('Play');
  await app.see('Pause');
  assert.equal(countStarts(), 1);
  app.putAway();
  await app.waitFor(() => countStarts() === 2, 'the next episode');
  assert.deepEqual(app.problems, []);
});
