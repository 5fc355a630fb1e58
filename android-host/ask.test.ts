import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';
import { textOf } from './views/viewTree';

test('a question is answered, and a citation plays what was said', { timeout: 60_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const secrets = await service.signIn();
  const app = await launchAndroidApp({ path: '/ask', settings: service.settings, secrets });
  await app.tap('Recommend episodes on building focus and lasting habits.');
  await app.see('Give it a rhythm');
  const citation = app.views.all().find((view) => view.name === 'RCTVirtualText' && textOf(view) === '\u00A0[1]');
  await app.tap(citation!);
  await app.tap('Play now');
  const playing = () => textOf(app.find('mini-player-open')!);
  await app.waitFor(() => playing().includes('Gulls at Noon'), 'the cited episode in the player');
  assert.deepEqual(app.problems, []);
});
