import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';
import { createNativeAudio } from './phone/nativeAudio';

test('with the native audio module, the media root is mounted before the screens, and serves the car without them', async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  let starts = 0;
  const { car, SonivexAudio } = createNativeAudio(async () => {
    starts++;
    app.openMediaRoot();
  });
  const app = await launchAndroidApp({
    settings: service.settings,
    secrets: await service.signIn(),
    expo: { SonivexAudio },
  });
  await app.see('Home');

  app.closeMediaRoot();
  await app.seeNo('Home');
  app.openMediaRoot();
  await app.see('Home');

  // A second media root changes nothing, and takes over when the first goes.
  app.openMediaRoot('secondMediaRoot');
  await app.settle();
  assert.ok(app.find('Home'));
  app.closeMediaRoot();
  await app.settle();
  await app.see('Home');

  // The services continue without the screens.
  app.closeScreens();
  await app.seeNo('Home');
  car.plugIn();
  assert.deepEqual(await car.ask('play', { mediaId: 'episode:ep-1101' }), {});
  const home = (await car.ask('browse', { mediaId: 'listen' })) as { items: { title: string }[] };
  assert.equal(home.items[0]?.title, 'How Tides Keep Time');

  // A link brings the screens back, without a second media root.
  app.reopenScreens('/podcasts/11');
  await app.see('Ada Berg and Jonas Field');
  assert.equal(starts, 2);
  assert.deepEqual(app.problems, []);
});
