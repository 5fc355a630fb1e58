import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { projectFolder } from './projectFolder';

export type Check = {
  name: string;
  /** A script of this project or of a package, with its arguments. Node runs it. */
  script: [path: string, ...args: string[]];
  /** How many processor cores it uses. */
  cores: number;
  /** Checks that must succeed before it starts. */
  after?: string[];
};

/** It stores the result of the last run, so the next run takes only seconds. */
export const types: Check = {
  name: 'types',
  script: [
    'node_modules/typescript/bin/tsc',
    '--noEmit',
    '--incremental',
    '--tsBuildInfoFile',
    'node_modules/.cache/types.tsbuildinfo',
  ],
  cores: 1,
};

const lint = (...files: string[]): Check['script'] => [
  'node_modules/eslint/bin/eslint.js',
  '--max-warnings=0',
  ...files,
];
const typescript = (path: string, ...args: string[]): Check['script'] => ['--import', 'tsx', path, ...args];
/** Each test file runs in its own process, because it replaces the globals with those of Android. */
const androidTests = () => {
  const files = readdirSync(join(projectFolder, 'android-host')).filter((file) => file.endsWith('.test.ts'));
  // This one takes as long as ten others.
  const longest = 'routes.test.ts';
  return [longest, ...files.filter((file) => file !== longest)].map((file) => `android-host/${file}`);
};

/** The journeys take longest. In parts, they use all cores once the other checks have ended. */
const JOURNEY_PARTS = 4;
const journeys = Array.from({ length: JOURNEY_PARTS }, (_, index): Check => {
  const part = `${index + 1}/${JOURNEY_PARTS}`;
  return {
    name: `journeys ${part}`,
    script: [
      'node_modules/@playwright/test/cli.js',
      'test',
      `--shard=${part}`,
      `--output=test-results/part-${index + 1}`, // each run empties its folder
    ],
    cores: 4,
    after: ['browser build'],
  };
});

/**
 * All checks of `npm test`. Those that are further up start first. On eight cores, one check of three cores and one of a
 * single core run beside the first journeys.
 */
export const allChecks: Check[] = [
  { name: 'browser build', script: typescript('tools/build.ts', 'web'), cores: 4 },
  ...journeys,
  { name: 'android script', script: typescript('tools/build.ts', 'androidScript'), cores: 3 },
  { name: 'android modules', script: typescript('android-host/contract/write.ts'), cores: 1 },
  { name: 'lint of the features', script: lint('src/features'), cores: 1 },
  {
    name: 'android app',
    script: typescript('--test', '--test-concurrency=3', '--test-reporter=spec', ...androidTests()),
    cores: 3,
    after: ['android script', 'android modules'],
  },
  { name: 'lint of all else', script: lint('.', '--ignore-pattern', 'src/features'), cores: 1 },
  { name: 'tests', script: ['node_modules/jest/bin/jest.js', '--maxWorkers=3'], cores: 3 },
  types,
  { name: 'formatting', script: ['node_modules/prettier/bin/prettier.cjs', '--check', '.'], cores: 1 },
  { name: 'android bundle', script: typescript('tools/build.ts', 'android'), cores: 3 },
  { name: 'bundle contents', script: typescript('android-host/checkBundle.ts'), cores: 1, after: ['android bundle'] },
];
