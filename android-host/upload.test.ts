import assert from 'node:assert/strict';
import { setTimeout } from 'node:timers/promises';
import test from 'node:test';
import { buildAppConfirmHandoff } from '../src/core/links/appLinks';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

test('another account signs in by a link: the unsaved recording is taken back', { timeout: 60_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const app = await launchAndroidApp({
    path: '/home',
    settings: service.settings,
    secrets: await service.signIn('theo@example.com'),
  });
  // Nobody tells the size of a pipe.
  const recording = { name: 'Evening talk.m4a', mimeType: 'audio/mp4', content: new Uint8Array(3_000_000) };
  app.offerDocument({ ...recording, isPipe: true });
  await app.see('tab-you');
  app.open('/upload');
  await app.tap('upload-choose-file');
  await app.see('10:00 · 2.9 MB · Ready to save');
  assert.deepEqual(await service.uploads(), [null]);
  // Only the copy is deleted.
  assert.ok(app.calls.some(({ method, module }) => method === 'delete' && module === 'FileSystem.FileSystemFile'));
  assert.ok(app.hasOfferedDocument());

  for (const leave of [() => app.back(), () => app.open('/library')]) {
    leave();
    await app.see('Discard changes?');
    await app.tap('Cancel');
    await app.seeNo('Discard changes?');
    await app.see('10:00 · 2.9 MB · Ready to save');
  }

  const link = buildAppConfirmHandoff({ token_hash: 'th-signin', type: 'magiclink' }, 'beta')!.appUrl;
  app.open(link);
  await app.see('Sign in to another account?');
  await app.tap('Cancel');
  await app.see('10:00 · 2.9 MB · Ready to save');
  app.open(link);
  await app.see('Sign in to another account?');
  await app.tap('Sign in');
  await app.see('screen-home');
  await app.seeNo('screen-upload');
  for (let tries = 0; tries < 50 && (await service.uploads()).length > 0; tries++) await setTimeout(100);
  assert.deepEqual(await service.uploads(), []);
  assert.deepEqual(app.problems, []);
});
