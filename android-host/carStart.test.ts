import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';
import { createNativeAudio } from './phone/nativeAudio';

test('a car starts the app, which plays and makes a clip without ever having a screen', async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const { car, SonivexAudio } = createNativeAudio();
  car.plugIn();
  const home = car.ask('browse', { mediaId: 'listen' });

  const app = await launchAndroidApp({
    hasScreens: false,
    settings: service.settings,
    secrets: await service.signIn(),
    expo: { SonivexAudio },
    turbo: { AppState: { getConstants: () => ({ initialAppState: 'background' }) } },
  });
  app.openMediaRoot();
  assert.equal(((await home) as { items: { id: string }[] }).items[0]?.id, 'resume');
  assert.deepEqual(await car.ask('play', { mediaId: 'episode:ep-1101' }), {});
  await app.waitFor(() => car.getState()?.canSave, 'a button that saves a clip');
  assert.deepEqual(await car.ask('save'), { message: 'Saved' });
  await app.waitFor(() => car.getState()?.hasNext, 'a queue behind the episode');
  assert.deepEqual(app.problems, []);
});
