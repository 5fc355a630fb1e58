// Plain JavaScript without packages: every command of `package.json` runs it first, even in a fresh clone.
const { existsSync, readFileSync, rmSync } = require('node:fs');
const { spawnSync } = require('node:child_process');
const { join } = require('node:path');

const root = join(__dirname, '..');
const installedLock = join(root, 'node_modules/.package-lock.json');

/** npm writes a list of the installed packages. Unlike the lock file, it has no packages for other systems. */
function isInstalled() {
  if (!existsSync(installedLock)) return false;
  const read = (file) => JSON.parse(readFileSync(file, 'utf8')).packages;
  const installed = read(installedLock);
  return Object.entries(read(join(root, 'package-lock.json'))).every(
    ([path, { version, optional }]) => path === '' || optional || installed[path]?.version === version,
  );
}

const reasons = [
  [/ENOTFOUND|EAI_AGAIN|ECONNREFUSED|ECONNRESET|ETIMEDOUT|ENETUNREACH/, 'the package registry cannot be reached'],
  [/ENOSPC/, 'the disk is full'],
  [/EACCES|EPERM|EROFS/, 'this folder may not be written to'],
];

/** Installs the packages of the lock file, if one is missing or has another version. Ends the process on failure. */
function install() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < 20 || (major === 20 && minor < 19)) {
    console.error(`Sonivex needs Node 20.19 or newer; this is Node ${process.versions.node}.`);
    process.exit(1);
  }
  if (isInstalled()) return;

  console.log('Installing packages (a minute or more the first time) …');
  const npm = process.env.npm_execpath ? [process.execPath, process.env.npm_execpath] : ['npm'];
  const [command, ...args] = [...npm, 'ci', '--no-audit', '--no-fund', '--loglevel=error'];
  const { status, signal, stdout, stderr, error } = spawnSync(command, args, {
    cwd: root,
    encoding: 'utf8',
    maxBuffer: 1 << 28,
    shell: process.platform === 'win32' && command === 'npm',
  });
  if (status === 0) return;

  rmSync(installedLock, { force: true }); // otherwise the next start would treat an incomplete install as complete
  if (signal) process.exit(1);
  const output = `${stdout ?? ''}${stderr ?? ''}${error ?? ''}`.trim();
  const reason = reasons.find(([sign]) => sign.test(output))?.[1];
  console.error(`The packages could not be installed: ${reason ?? `npm says\n${output.slice(-3000)}`}.`);
  process.exit(1);
}

install();
