import { execFileSync } from 'node:child_process';
import { existsSync, readdirSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { projectFolder } from '../../tools/projectFolder';

export const { resolve: resolvePackage } = createRequire(join(projectFolder, 'package.json'));

/** Runs a command of an installed package and parses the JSON that it prints. */
export function askPackage<Answer>(script: string, ...args: string[]): Answer {
  const output = execFileSync(process.execPath, [resolvePackage(script), ...args], {
    cwd: projectFolder,
    env: { ...process.env, CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
    encoding: 'utf8',
    maxBuffer: 1 << 26,
    stdio: ['ignore', 'pipe', 'ignore'],
  });
  return JSON.parse(output) as Answer;
}

/** The packages that a build links into the Android app. */
export const askAutolinking = <Answer>(command: string) =>
  askPackage<Answer>(
    'expo-modules-autolinking/bin/expo-modules-autolinking.js',
    command,
    '--platform',
    'android',
    '--json',
  );

export function findFiles(folder: string, isWanted: (path: string) => boolean): string[] {
  if (!existsSync(folder)) return [];
  return readdirSync(folder, { withFileTypes: true }).flatMap((entry) => {
    const path = join(folder, entry.name);
    if (!entry.isDirectory()) return isWanted(path) ? [path] : [];
    return entry.name === 'node_modules' || entry.name.startsWith('__') ? [] : findFiles(path, isWanted);
  });
}
