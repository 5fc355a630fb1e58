import { resolve } from 'node:path';
import { findBrowser } from '../e2e/browser';
import { startService } from '../service/startService';
import { builds, ensureBuild } from './builds';

/** Serves the app for `playwright test` at a free port. SONIVEX_WEB can name the folder of another build. */
async function serveJourneys() {
  const folder = resolve(process.env.SONIVEX_WEB ?? builds.web.folder);
  await findBrowser(); // unpacks the browser once, before several workers try to
  await ensureBuild({ ...builds.web, folder });
  const { origin } = await startService({ port: 0, webRoot: folder });
  console.log(`Journeys start at ${origin}`);
}

serveJourneys().catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
