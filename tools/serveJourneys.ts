import { resolve } from 'node:path';
import { findBrowser } from '../e2e/browser';
import { startService } from '../service/startService';
import { builds, ensureBuild } from './builds';

/** Serves the app for `playwright test` at a free port. Another build's folder may stand in SONIVEX_WEB. */
async function serveJourneys() {
  const folder = resolve(process.env.SONIVEX_WEB ?? builds.web.folder);
  await findBrowser(); // unpacked here once, before the workers look for it all at the same time
  await ensureBuild({ ...builds.web, folder });
  const { origin } = await startService({ port: 0, webRoot: folder });
  console.log(`Journeys start at ${origin}`);
}

serveJourneys().catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
