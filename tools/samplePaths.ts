import assert from 'node:assert/strict';
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { projectFolder } from './projectFolder';

/** Values for the parameters of routes, by the part of the path before them. */
const samples: [before: string, value: string][] = [
  ['episodes/i', 'ep-1101'],
  ['podcasts/i', 'pod-11'],
  ['clips/s', 'clip-open'],
  ['lists/s', 'list-open'],
  ['episodes', '1101'],
  ['downloads', '1101'],
  ['podcasts', '11'],
  ['lists', '21'],
  ['clips', '301'],
  ['collections', '51'],
  ['ask', 'ans-tides'],
  ['answer', 'ans-tides'],
  ['trending', 'latest'],
  ['settings', 'general'],
];

/** The address of every file in `src/routes`, with values from the sample library. */
export function listPaths(): string[] {
  const files = readdirSync(join(projectFolder, 'src/routes'), { recursive: true, encoding: 'utf8' });
  const routes = files.filter((file) => file.endsWith('.tsx') && !/(^|\/)[+_]|\.web\./.test(file));
  return routes.sort().map((file) => {
    const parts = file
      .replace(/(\/?index)?\.tsx$/, '')
      .split('/')
      .filter((part) => !part.startsWith('('));
    return parts.reduce((path, part) => `${path}/${part.startsWith('[') ? sampleFor(path) : part}`, '') || '/';
  });
}

function sampleFor(path: string): string {
  const sample = samples.find(([before]) => path.endsWith(`/${before}`));
  assert.ok(sample, `${path}/… needs a sample here`);
  return sample[1];
}
