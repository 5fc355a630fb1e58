import assert from 'node:assert/strict';
import test from 'node:test';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

const STATE = `rn-beta:${'0a'.repeat(24)}`;

test('Notion’s return launches the app, and a vault of Obsidian gets its code', { timeout: 60_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const secrets = { ...(await service.signIn('theo@example.com')), 'sonivex.notion.oauth-state': STATE };
  const app = await launchAndroidApp({
    path: `/auth/callback/notion?code=a%2Bb&state=${encodeURIComponent(STATE)}`,
    settings: service.settings,
    secrets,
  });
  await app.see('connection-notion');
  await app.see('Choose a clip database in the Notion configuration first.');
  assert.equal('sonivex.notion.oauth-state' in secrets, false);

  // A list opens below its control, though the sheet around the control is a window of its own.
  await app.tap('Configure');
  await app.tap('None');
  await app.tap('Clips');
  await app.seeNo('option-sheet');
  await app.tap('Clip title');
  const option = await app.waitFor(() => app.placeOf('Moment'), 'the only choice');
  app.back();
  await app.seeNo('option-sheet');
  const control = app.placeOf('Clip title')!;
  assert.ok(option.y - control.y > 48, 'the list covers its control');

  app.back();
  await app.seeNo('connection-notion');

  app.open('/connections/obsidian/connect?challenge=c&state=a%2Bb%20c&vault=Harbour%20%26%20sea');
  await app.see(
    'Allow the Sonivex plugin in vault “Harbour & sea” to sync your queued episode notes, mindmaps, and clips.',
  );
  await app.tap('Authorize Obsidian');
  await app.see('Copy pairing code');
  const opened = app.calls.filter(({ method }) => method === 'openURL').map(({ args }) => String(args[0]));
  assert.match(opened.join(), /^obsidian:\/\/sonivex-auth\?code=[\w-]+&state=a%2Bb\+c$/);

  app.open('/connections/obsidian/connect?challenge=d&state=e&vault=Letters');
  await app.see('Allow the Sonivex plugin in vault “Letters” to sync your queued episode notes, mindmaps, and clips.');
  await app.see('Authorize Obsidian');

  app.open('/exports?filter=completed&kind=clip');
  await app.see('Results in this category will appear here.');
  assert.deepEqual(app.problems, []);
});
