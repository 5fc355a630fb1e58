import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';

test('a build with the native audio module mounts the media root when the screens ask for it', async () => {
  let starts = 0;
  const SonivexAudio = {
    async startMediaRuntime() {
      starts++;
      app.openMediaRoot();
    },
  };
  const app = await launchAndroidApp({ path: '/', expo: { SonivexAudio } });
  await app.see('Home');

  app.closeMediaRoot();
  await app.seeNo('Home');
  app.openMediaRoot();
  await app.see('Home');

  // The services outlive the screens: these come back without a second media root.
  app.closeScreens();
  await app.seeNo('Home');
  app.openScreens();
  await app.see('Home');
  assert.equal(starts, 2);
  assert.deepEqual(app.problems, []);
});
