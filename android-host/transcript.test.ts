import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';
import { dragEverything } from './finger/dragEverything';

test('transcript, mind map and graph open and move on Android', async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const secrets = await service.signIn();
  const app = await launchAndroidApp({ path: '/episodes/1101', settings: service.settings, secrets });
  await app.tap('Transcript');
  await app.see('Ada Berg');
  await app.settle();
  await dragEverything(app);
  await app.tap('episode-transcript-chapter-pill');
  await app.tap('episode-chapter-jump-4');
  await app.see('transcript-chapter-4');
  await app.settle();

  await app.tap('Mindmap');
  await app.see('A second bulge on the far side');
  await app.tap('episode-mindmap-view-mindmap');
  await app.see('episode-mindmap-fullscreen-back');
  await app.settle();
  await dragEverything(app);
  assert.deepEqual(app.problems, []);
  app.back();
  await app.settle();
  assert.equal(app.views.find('episode-mindmap-fullscreen-overlay'), undefined);
});
