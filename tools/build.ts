import { builds, ensureBuild } from './builds';

const name = process.argv[2] as keyof typeof builds;
ensureBuild(builds[name]).catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
