import assert from 'node:assert/strict';
import { Buffer } from 'node:buffer';
import test from 'node:test';
import { until } from '../test/until';
import { launchAndroidApp } from './androidApp';
import { startLocalService } from './localService';

/** As an older program writes it: not in UTF-8. */
const createOpml = () => {
  const feeds = ['Café', 'Lamps', 'Café'].map(
    (name) => `<outline text="${name}" xmlUrl="https://import.example.com/show/${encodeURI(name)}"/>`,
  );
  const text = `<?xml version="1.0" encoding="ISO-8859-1"?>\n<opml><body>${feeds.join('')}</body></opml>`;
  return Buffer.from(text, 'latin1');
};

test('podcasts come in with a file, and its copy is deleted', { timeout: 60_000 }, async (t) => {
  const service = await startLocalService();
  t.after(service.stop);
  const app = await launchAndroidApp({
    path: '/import',
    settings: service.settings,
    secrets: await service.signIn(),
  });
  app.offerDocument({ name: 'podcasts.opml', mimeType: 'text/xml', content: createOpml(), isPipe: true });
  await app.tap('Import OPML');
  await app.tap('opml-choose-file');
  await app.see('1 duplicate feed URL was removed.');
  await app.see('Café');
  // Only the copy is deleted.
  await until(() =>
    app.calls.some(({ method, module }) => method === 'delete' && module === 'FileSystem.FileSystemFile'),
  );
  assert.ok(app.hasOfferedDocument());
  await app.see('Review and confirm');
  await app.tap('Import 2 podcasts');
  await app.see('Import complete');
  await app.tap('Done');
  await app.see('Choose OPML file');
  assert.deepEqual(app.problems, []);
});
