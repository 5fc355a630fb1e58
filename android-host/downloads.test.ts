import assert from 'node:assert/strict';
import { renameSync } from 'node:fs';
import test from 'node:test';
import { setTimeout as pause } from 'node:timers/promises';
import { fileURLToPath } from 'node:url';
import FileSystem from '../test/expoFileSystemNative';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';
import { textOf } from './views/viewTree';

test('a downloaded episode plays and shows its text without network', { timeout: 60_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const secrets = await service.signIn();
  const app = await launchAndroidApp({ path: '/episodes/1101', settings: service.settings, secrets });
  await app.see('Executive brief');
  await app.tap('episode-more');
  await app.tap('Download');
  await app.see('Download episode');
  await app.tap('Download');
  await app.seeNo('Download episode');

  service.stop();
  // A file that has gone takes no storage, and "Play" says why nothing sounds.
  const audio = fileURLToPath(`${FileSystem.documentDirectory}offline-episodes/audio/ep-1101/audio.mp3`);
  renameSync(audio, `${audio}.away`);
  app.open('/downloads');
  await app.waitFor(
    () => app.views.all().some((view) => /^\d+ KB stored on this device$/.test(textOf(view))),
    'the size of the texts',
  );
  app.open('/downloads/ep-1101');
  await app.see('Offline Mode');
  await app.see('Executive brief');
  await app.tap('Play');
  await app.see('This downloaded file is incomplete or damaged. Download it again.');
  await app.tap('OK');

  renameSync(`${audio}.away`, audio);
  await pause(600); // sooner, it would count as the second half of a double press
  await app.tap('Play');
  await app.see('Pause');
  const sources = app.calls.filter(({ method }) => method === 'replace').map(({ args }) => JSON.stringify(args));
  assert.match(sources.at(-1)!, /file:.+offline-episodes\/audio\/ep-1101\/audio\.mp3/);
  assert.deepEqual(app.problems, []);
});
