import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

test('the back key closes a sheet that is still opening, not the page below it', { timeout: 60_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const secrets = await service.signIn();
  const app = await launchAndroidApp({ path: '/library', settings: service.settings, secrets });
  const isSheetOpen = () => app.find('more-actions-sheet') !== undefined;

  await app.tap('library-kind-lists');
  await app.tap('Morning Shelf');
  await app.see('Replace queue');
  await app.tap('More actions');
  await app.waitFor(isSheetOpen, 'the menu');
  app.back();
  await app.waitFor(() => !isSheetOpen(), 'a closed menu');
  await app.see('Replace queue');

  await app.tap('mini-player-open');
  await app.tap('player-speed');
  await app.see('Playback speed');
  app.back();
  await app.seeNo('Playback speed');
  await app.see('player-speed');
  assert.deepEqual(app.problems, []);
});
