import { spawn } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { join, relative } from 'node:path';
import { getConfig } from 'expo/config';
import { projectFolder } from './projectFolder';

/** `project` is the folder of the app, if it is another one. */
type Build = { folder: string; options: string[]; project?: string };
export const builds = {
  /** The app for the browser. */
  web: { folder: join(projectFolder, 'dist-web'), options: ['--platform', 'web'] },
  /** The bytecode for phones. Always build it with a source map: the bytecode is then a fifth smaller. */
  android: { folder: join(projectFolder, 'dist-android'), options: ['--platform', 'android', '--source-maps'] },
  /** The same script as readable text, for the Android host. */
  androidScript: {
    folder: join(projectFolder, 'dist-android-script'),
    options: ['--platform', 'android', '--source-maps', '--no-bytecode', '--no-minify'],
  },
} satisfies Record<string, Build>;

/** Everything that goes into a build. For `app.config.ts`, its resulting settings are compared. */
const sources = ['src', 'assets', 'patches', 'index.ts', 'babel.config.js', 'metro.config.js', 'package-lock.json'];

function* filesBelow(path: string): Generator<string> {
  if (!existsSync(path)) return;
  if (!statSync(path).isDirectory()) yield path;
  else for (const name of readdirSync(path).sort()) yield* filesBelow(join(path, name));
}

/** A short text that changes if a source file or a build setting changes. A copy of the project has the same. */
function fingerprintOfSources(): string {
  const fingerprint = createHash('sha1');
  for (const source of sources)
    for (const file of filesBelow(join(projectFolder, source))) {
      const content = readFileSync(file);
      fingerprint.update(`${relative(projectFolder, file)} ${content.length}\n`).update(content);
    }
  // The public settings are those without this machine's paths.
  const { exp } = getConfig(projectFolder, { isPublicConfig: true, skipSDKVersionRequirement: true });
  const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
  return fingerprint.update(JSON.stringify([exp, settings])).digest('hex');
}

/**
 * Builds the app, unless the folder already has a build of the same sources. The build is created in another folder
 * and then moved. So a build that fails or is stopped doesn't damage the old one.
 */
export async function ensureBuild(build: Build, announce = () => {}): Promise<void> {
  const { folder, options, project = projectFolder } = build;
  const fingerprint = fingerprintOfSources();
  const stamp = join(folder, '.sources');
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === fingerprint) return;

  announce();
  const fresh = `${folder}-new`;
  rmSync(fresh, { recursive: true, force: true });
  await runExpo(project, 'export', ...options, '--output-dir', fresh);
  writeFileSync(join(fresh, '.sources'), fingerprint);
  rmSync(folder, { recursive: true, force: true });
  renameSync(fresh, folder);
}

/** Runs Expo's command line without questions, network and telemetry. Shows its output only if it fails. */
function runExpo(project: string, ...args: string[]): Promise<void> {
  const child = spawn(process.execPath, [join(projectFolder, 'node_modules/expo/bin/cli'), ...args], {
    cwd: project,
    env: { ...process.env, CI: '1', NO_COLOR: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  let output = '';
  child.stdout.on('data', (text) => (output += text));
  child.stderr.on('data', (text) => (output += text));
  return new Promise((done, fail) => {
    child.on('error', fail);
    child.on('close', (code) => {
      // If Expo is stopped, its exit code is 0, too. Only a complete build ends with this line.
      const isComplete = code === 0 && output.includes('Exported: ');
      if (isComplete) done();
      else fail(new Error(`The app could not be built.\n${output.trim().slice(-4000)}`));
    });
  });
}
