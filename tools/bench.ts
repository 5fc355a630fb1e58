import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';

type Figure = { name: string; value: string };

/** `npm run bench [name …]`: prints the figures of every module in `tools/bench`, or of those named. */
async function bench(wanted: string[]) {
  const folder = join(import.meta.dirname, 'bench');
  for (const file of readdirSync(folder).filter((name) => name.endsWith('.ts'))) {
    const subject = file.replace(/\.ts$/, '');
    if (wanted.length && !wanted.includes(subject)) continue;
    const { measure } = (await import(pathToFileURL(join(folder, file)).href)) as { measure?: () => Promise<Figure[]> };
    for (const { name, value } of (await measure?.()) ?? []) console.log(`${name.padEnd(60)} ${value}`);
  }
}

bench(process.argv.slice(2)).then(
  () => process.exit(0),
  (error: Error) => {
    console.error(error.message);
    process.exit(1);
  },
);
