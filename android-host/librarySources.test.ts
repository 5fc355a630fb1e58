import assert from 'node:assert/strict';
import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { basename, join, relative } from 'node:path';
import test from 'node:test';
import { projectFolder } from '../tools/projectFolder';
import { findFiles } from './contract/packages';

/** The libraries' files from which the rules of the imitated phone were read, with a short digest of each. */
const list = join(import.meta.dirname, 'librarySources.json');
const known: Record<string, string> = JSON.parse(readFileSync(list, 'utf8'));

const filesIn = (folder: string, pattern: RegExp) =>
  findFiles(join(projectFolder, folder), (path) => pattern.test(path) && !path.endsWith('.test.ts'));

/** Comments name such a file, its class or a function of that: `TouchTargetHelper`. */
function readMentions(): Map<string, string[]> {
  const mentions = new Map<string, string[]>();
  const phone = [
    ...filesIn('android-host', /\.ts$/),
    ...filesIn('test', /Native\.ts$/),
    ...filesIn('src/playback/engine', /simulated\w+\.ts$/),
  ];
  for (const path of phone)
    for (const [, name] of readFileSync(path, 'utf8').matchAll(/`([A-Z]\w+)[\w.:]*`/g))
      mentions.set(name!, [...new Set([...(mentions.get(name!) ?? []), relative(projectFolder, path)])]);
  return mentions;
}

function readDigests(mentions: Map<string, string[]>): Record<string, string> {
  const { dependencies } = JSON.parse(readFileSync(join(projectFolder, 'package.json'), 'utf8'));
  const nameOf = (path: string) => basename(path).replace(/\.\w+$/, '');
  const files = Object.keys(dependencies)
    .flatMap((library) => filesIn(`node_modules/${library}`, /\/src\/main\/.*\.(kt|java)$|\/ReactCommon\/.*\.cpp$/))
    .filter((path) => mentions.has(nameOf(path)));
  const digests = new Map<string, ReturnType<typeof createHash>>();
  for (const path of files.sort()) {
    const name = nameOf(path);
    digests.set(name, (digests.get(name) ?? createHash('sha1')).update(readFileSync(path)));
  }
  return Object.fromEntries([...digests].sort().map(([name, digest]) => [name, digest.digest('hex').slice(0, 8)]));
}

test('the rules of the imitated phone are those of the installed libraries', () => {
  const mentions = readMentions();
  const digests = readDigests(mentions);
  const changed = [...new Set([...Object.keys(known), ...Object.keys(digests)])]
    .filter((name) => known[name] !== digests[name])
    .map((name) => `${name} (now ${digests[name] ?? 'gone'}): ${mentions.get(name)?.join(', ') ?? 'named nowhere'}`);
  const advice = 'Read these library files again, correct what names them, and write their new digest into the list:';
  assert.equal(changed.length, 0, [advice, ...changed].join('\n'));
});
