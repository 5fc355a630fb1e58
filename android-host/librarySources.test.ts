import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { basename, join, relative } from 'node:path';
import test from 'node:test';
import { projectFolder } from '../tools/projectFolder';
import { findFiles } from './contract/packages';

/** The rules of the imitated phone were read in the Android sources of these versions. */
const readVersions: Record<string, string> = {
  '@lodev09/react-native-true-sheet': '4.2.1',
  expo: '57.0.34',
  'expo-audio': '57.0.5',
  'expo-blur': '57.0.3',
  'expo-file-system': '57.0.7',
  'expo-linking': '57.0.14',
  'expo-video': '57.0.5',
  'react-native': '0.86.3',
  'react-native-gesture-handler': '2.32.0',
  'react-native-screens': '4.26.2',
  'react-native-svg': '15.15.4',
};

const filesIn = (folder: string, pattern: RegExp) =>
  findFiles(join(projectFolder, folder), (path) => pattern.test(path) && !path.endsWith('.test.ts'));

/** Comments name the class in which a rule was read, such as `TouchTargetHelper`. Gives the files with each name. */
function findMentions(): Map<string, Set<string>> {
  const mentions = new Map<string, Set<string>>();
  const phone = [
    ...filesIn('android-host', /\.ts$/),
    ...filesIn('test', /Native\.ts$/),
    ...filesIn('src/playback/engine', /simulated\w+\.ts$/),
  ];
  for (const path of phone)
    for (const [, name] of readFileSync(path, 'utf8').matchAll(/`([A-Z]\w+)[\w.:]*`/g))
      mentions.set(name!, (mentions.get(name!) ?? new Set()).add(relative(projectFolder, path)));
  return mentions;
}

test('the rules of the imitated phone are those of the installed libraries', () => {
  const mentions = findMentions();
  const { dependencies } = JSON.parse(readFileSync(join(projectFolder, 'package.json'), 'utf8'));
  const outdated = Object.entries(dependencies).flatMap(([library, version]) => {
    if (readVersions[library] === version) return [];
    const sources = filesIn(`node_modules/${library}`, /\/src\/main\/.*\.(kt|java)$|\/ReactCommon\/.*\.cpp$/);
    const names = new Set(
      sources.map((path) => basename(path).replace(/\.\w+$/, '')).filter((name) => mentions.has(name)),
    );
    const rules = [...names].map((name) => `  ${name}: ${[...mentions.get(name)!].join(', ')}`);
    return rules.length ? [`${library} ${version}`, ...rules] : [];
  });
  const advice = 'Read these classes again, correct the files that name them, and note the new versions above:';
  assert.equal(outdated.length, 0, [advice, ...outdated].join('\n'));
});
