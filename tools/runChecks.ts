import { spawn } from 'node:child_process';
import { availableParallelism } from 'node:os';
import { projectFolder } from './projectFolder';
import type { Check } from './checks';

type Result = 'passed' | 'failed';
/**
 * Ends a check that hangs, but no check that is only slow. Lint, types and builds print nothing until their end; they
 * need a minute or two on one core.
 */
const LONGEST_SILENCE = 10 * 60_000;

/** Runs as many checks at the same time as the machine has cores for, and ends the process with their result. */
export async function runChecks(checks: Check[]): Promise<never> {
  const results = new Map<string, Result>();
  const waiting = [...checks];
  const running = new Set<Promise<void>>();
  let freeCores = availableParallelism();

  const start = (check: Check) => {
    // If a check needs more cores than the machine has, it runs alone.
    const cores = Math.min(check.cores, availableParallelism());
    freeCores -= cores;
    const run = runCheck(check).then((result) => {
      results.set(check.name, result);
      freeCores += cores;
      running.delete(run);
    });
    running.add(run);
  };

  while (waiting.length || running.size) {
    for (const check of [...waiting]) {
      const needed = (check.after ?? []).map((name) => results.get(name));
      if (needed.includes('failed')) {
        console.log(`failed  ${check.name}: it needs ${check.after!.join(' and ')}`);
        results.set(check.name, 'failed');
      } else if (needed.includes(undefined) || Math.min(check.cores, availableParallelism()) > freeCores) continue;
      else start(check);
      waiting.splice(waiting.indexOf(check), 1);
    }
    if (running.size) await Promise.race(running);
  }

  const failed = [...results].filter(([, result]) => result === 'failed').map(([name]) => name);
  if (failed.length) console.log(`\nFailed: ${failed.join(', ')}`);
  console.log(`${results.size - failed.length} passed, ${failed.length} failed`);
  process.exit(failed.length ? 1 : 0);
}

function runCheck({ name, script }: Check): Promise<Result> {
  const startedAt = Date.now();
  let output = '';
  const child = spawn(process.execPath, script, {
    cwd: projectFolder,
    env: { ...process.env, CI: '1', NO_COLOR: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  const endIfSilent = setTimeout(() => {
    output += '\nEnded: it had printed nothing for ten minutes.';
    child.kill();
  }, LONGEST_SILENCE);
  for (const stream of [child.stdout, child.stderr])
    stream.on('data', (text) => {
      output += text;
      endIfSilent.refresh();
    });
  return new Promise((done) => {
    child.on('close', (code) => {
      clearTimeout(endIfSilent);
      const result = code === 0 ? 'passed' : 'failed';
      console.log(`${result}  ${name} (${Math.round((Date.now() - startedAt) / 1000)} s)`);
      if (code !== 0) console.log(endOf(output));
      done(result);
    });
  });
}

/** The end of the output, indented below the list of checks. All tools list their failures there, with long logs. */
function endOf(output: string): string {
  const lines = output.trimEnd().split('\n').slice(-400);
  return lines.map((line) => `    ${line}`).join('\n');
}
