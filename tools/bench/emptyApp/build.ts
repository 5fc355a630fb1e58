import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { ensureBuild } from '../../builds';
import { projectFolder } from '../../projectFolder';

const importedPackage = /^(?:import|export) (?!type\b)(?:[^;']*? from )?'((?![./]|@\/)[^']+)'/gm;

/** The names of all packages that the browser build imports. */
function listLibraries(): string[] {
  const files = readdirSync(join(projectFolder, 'src'), { recursive: true, encoding: 'utf8' })
    .map((file) => join(projectFolder, 'src', file))
    .filter((file) => /\.tsx?$/.test(file) && !/\.test\.|\/gallery\/|\.d\.ts$/.test(file))
    .filter((file) => !existsSync(file.replace(/\.(tsx?)$/, '.web.$1')));
  const names = files.flatMap((file) =>
    [...readFileSync(file, 'utf8').matchAll(importedPackage)].map(([, name]) => name!),
  );
  return [...new Set(names)].sort();
}

/** Builds an app with one line of text and the same libraries as ours. No app with these libraries can start faster. */
export async function buildEmptyApp(): Promise<string> {
  const folder = join(projectFolder, 'dist-empty-app');
  const imports = [...listLibraries(), 'expo-router/entry'].map((name) => `import '${name}';\n`);
  writeFileSync(join(import.meta.dirname, 'index.js'), imports.join(''));
  await ensureBuild({ folder, options: ['--platform', 'web'], project: import.meta.dirname });
  return folder;
}
