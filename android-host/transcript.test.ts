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

  // The header moves away first, as a whole. Then the text scrolls freely.
  const { scrollers } = app.views;
  const list = await app.see('episode-transcript-list');
  const header = Math.max(...list.props.snapToOffsets);
  await app.swipe(list, { y: -60 });
  await app.waitFor(() => scrollers.offsetOf(list) === header, 'a text without the header');
  await app.swipe(list, { y: -300 });
  await app.waitFor(() => scrollers.offsetOf(list) > header + 200, 'the text further down');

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
