import assert from 'node:assert/strict';
import { existsSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

const size = 3_000_000;
const recording = join(tmpdir(), `recording-${process.pid}.m4a`);
const pickRecording = async () => {
  writeFileSync(recording, new Uint8Array(size));
  const file = { lastModified: 0, mimeType: 'audio/mp4', name: 'Evening talk.m4a', size, uri: `file://${recording}` };
  return { assets: [file], canceled: false };
};

test('another account signs in by a link: the unsaved recording is taken back', { timeout: 60_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const app = await launchAndroidApp({
    path: '/home',
    settings: service.settings,
    secrets: await service.signIn('theo@example.com'),
    expo: { ExpoDocumentPicker: { getDocumentAsync: pickRecording } },
  });
  await app.see('tab-you');
  app.open('/upload');
  await app.tap('upload-choose-file');
  await app.see('10:00 · 2.9 MB · Ready to save');
  assert.deepEqual(await service.uploads(), [null]);
  // Only the copy is deleted.
  assert.ok(app.calls.some(({ method, module }) => method === 'delete' && module === 'FileSystem.FileSystemFile'));
  assert.ok(existsSync(recording));

  for (const leave of [() => app.back(), () => app.open('/library')]) {
    leave();
    await app.see('Discard changes?');
    await app.tap('Cancel');
    await app.seeNo('Discard changes?');
    await app.see('10:00 · 2.9 MB · Ready to save');
  }

  app.open('/confirm?token_hash=th-signin&type=magiclink');
  await app.seeNo('screen-upload');
  for (let tries = 0; tries < 50 && (await service.uploads()).length > 0; tries++) await setTimeout(100);
  assert.deepEqual(await service.uploads(), []);
  assert.deepEqual(app.problems, []);
});
