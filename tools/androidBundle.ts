import { readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { builds } from './builds';

const folder = join(builds.android.folder, '_expo/static/js/android');

/** Finds the exported Android bundle. The source map gives the paths of its modules. */
export function findAndroidBundle(): { path: string; size: number; modules: string[] } {
  const files = readdirSync(folder);
  const path = join(
    folder,
    files.find((file) => file.endsWith('.hbc'))!,
  );
  const map = readFileSync(
    join(
      folder,
      files.find((file) => file.endsWith('.map'))!,
    ),
    'utf8',
  );
  const modules = (JSON.parse(map).sources as string[]).map((source) => source.replace(/^\//, ''));
  return { path, size: statSync(path).size, modules };
}

export const inMegabytes = (bytes: number) => `${(bytes / 1024 / 1024).toFixed(2)} MB`;
