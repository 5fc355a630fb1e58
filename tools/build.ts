import { findBrowser } from '../e2e/browser';
import { builds, ensureBuild } from './builds';

async function build(name: keyof typeof builds): Promise<void> {
  if (name === 'web') await findBrowser(); // unpacks it once, before several parts of the journeys try to
  await ensureBuild(builds[name]);
}

build(process.argv[2] as keyof typeof builds).catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
