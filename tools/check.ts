import { execFileSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { types, type Check } from './checks';
import { runChecks } from './runChecks';

/** `npm run check`: all types, and lint, format and tests of the files that changed since the last commit. */
const git = (...args: string[]) => execFileSync('git', args, { encoding: 'utf8' }).split('\n').filter(Boolean);
const changed = [...git('diff', 'HEAD', '--name-only'), ...git('ls-files', '--others', '--exclude-standard')];
const files = changed.filter((file) => existsSync(file));
const scripts = files.filter((file) => /\.(ts|tsx|js)$/.test(file));

const checks: Check[] = [types];
if (files.length)
  checks.push({
    name: 'formatting',
    script: ['node_modules/prettier/bin/prettier.cjs', '--check', '--ignore-unknown', ...files],
    cores: 1,
  });
if (scripts.length)
  checks.push(
    { name: 'lint', script: ['node_modules/eslint/bin/eslint.js', '--no-warn-ignored', ...scripts], cores: 1 },
    {
      name: 'tests',
      script: ['node_modules/jest/bin/jest.js', '--passWithNoTests', '--findRelatedTests', ...scripts],
      cores: 4,
    },
  );
void runChecks(checks);
