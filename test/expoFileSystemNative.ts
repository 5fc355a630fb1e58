/**
 * The native part of expo-file-system for tests in Node. It uses real files in a temporary folder and real HTTP
 * requests, and behaves like the Android module. The JavaScript of expo-file-system runs on it unchanged.
 */
import { createHash } from 'node:crypto';
import {
  appendFileSync,
  closeSync,
  constants,
  copyFileSync,
  existsSync,
  ftruncateSync,
  mkdirSync,
  mkdtempSync,
  openSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  writeFileSync,
  writeSync,
} from 'node:fs';
import { readFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';

type Progress = { bytesWritten: number; totalBytes: number };
type Headers = Record<string, string>;
type Wish = 'run' | 'pause' | 'cancel' | 'die';

/** The state of the phone. Tests can change it. */
export const phone = {
  /** The base for relative addresses. Sample recordings have such addresses. */
  origin: '',
  /** Addresses whose file has changed since the last request. */
  moved: {} as Record<string, string>,
  /** If set, a transfer stops at this many bytes until it is paused, cancelled or released. */
  holdAt: Infinity,
  freeSpace: Infinity,
  /** The files whose digest was computed. */
  digests: [] as string[],
};

let folder: string | undefined;
const getFolder = () => (folder ??= mkdtempSync(join(tmpdir(), 'files-')));
let transfers = new Set<FileSystemDownloadTask>();

/** Acts as if the app was killed. Transfers stop, and report nothing more. */
export function killTransfers(): void {
  for (const transfer of transfers) transfer.kill();
  transfers = new Set();
}

/** The connection of each running transfer breaks off. */
export function breakTransfers(): void {
  for (const transfer of transfers) transfer.breakOff();
}

/** Sends a progress event of the running transfer. */
export function reportProgress(progress: Progress): void {
  for (const transfer of transfers) transfer.tell(progress);
}

/** Resets the phone: no files, enough free space, no stopped transfers. */
export function resetFiles(): void {
  killTransfers();
  if (folder) rmSync(folder, { recursive: true, force: true });
  folder = undefined;
  Object.assign(phone, { origin: '', moved: {}, holdAt: Infinity, freeSpace: Infinity, digests: [] });
}

/** Characters that `java.net.URI` refuses in an address. Browsers accept them. */
const ILLEGAL = /[\s"<>\\^`{|}]|%(?![\da-f]{2})|^[^?]*[[\]]/i;

/** Resolves an address as the phone does. */
export function findAddress(url: string): URL {
  if (ILLEGAL.test(url)) throw new Error(`Illegal character in ${url}`);
  return new URL(phone.moved[url] ?? url, phone.origin || undefined);
}

function takeSpace(bytes: number): void {
  if (bytes > phone.freeSpace) throw new Error('write failed: ENOSPC (No space left on device)');
  phone.freeSpace -= bytes;
}

abstract class FileSystemPath {
  constructor(public uri: string) {}
  get path() {
    return fileURLToPath(this.uri);
  }
  validatePath() {}
  get modificationTime() {
    return existsSync(this.path) ? statSync(this.path).mtimeMs : null;
  }
  delete() {
    if (!existsSync(this.path)) throw new Error(`Unable to delete file or directory: '${this.uri}' does not exist`);
    rmSync(this.path, { recursive: true });
  }
  async copy(to: FileSystemPath) {
    copyFileSync(this.path, to.path, constants.COPYFILE_EXCL);
  }
  moveSync(to: FileSystemPath, { overwrite = false } = {}) {
    if (existsSync(to.path) && !overwrite) throw new Error('Destination already exists');
    renameSync(this.path, to.path);
    this.uri = to.uri;
  }
  rename(name: string) {
    const target = join(dirname(this.path), name);
    if (existsSync(target)) throw new Error(`The file '${name}' already exists`);
    renameSync(this.path, target);
    this.uri = pathToFileURL(target).href;
  }
}

class FileSystemFile extends FileSystemPath {
  get exists() {
    return existsSync(this.path) && statSync(this.path).isFile();
  }
  get size() {
    return existsSync(this.path) ? statSync(this.path).size : null;
  }
  get md5() {
    throw new Error('This reads the whole file while the screen stands still: use readFileDigest');
  }
  create() {
    writeFileSync(this.path, '', { flag: 'wx' });
  }
  open() {
    const file = openSync(this.path, 'r');
    return {
      readBytes: (length: number) => Uint8Array.from(readFileSync(file).subarray(0, length)),
      close: () => closeSync(file),
    };
  }
  write(content: string | Uint8Array, { append = false } = {}) {
    const bytes = Buffer.from(content as string);
    (append ? appendFileSync : writeFileSync)(this.path, bytes.subarray(0, phone.freeSpace));
    takeSpace(bytes.length);
  }
  textSync() {
    return readFileSync(this.path, 'utf8');
  }
  async text() {
    return this.textSync();
  }
}

class FileSystemDirectory extends FileSystemPath {
  get exists() {
    return existsSync(this.path) && statSync(this.path).isDirectory();
  }
  create({ intermediates = false, idempotent = false } = {}) {
    if (idempotent && this.exists) return;
    mkdirSync(this.path, { recursive: intermediates });
  }
  listAsRecords() {
    return readdirSync(this.path, { withFileTypes: true }).map((entry) => ({
      isDirectory: entry.isDirectory(),
      uri: pathToFileURL(join(this.path, entry.name)).href,
    }));
  }
}

class FileSystemDownloadTask {
  private listeners = new Set<(progress: Progress) => void>();
  private network = new AbortController();
  private release = () => {};
  private wish: Wish = 'run';
  private target = '';

  addListener(_event: 'progress', listener: (progress: Progress) => void) {
    this.listeners.add(listener);
    return { remove: () => this.listeners.delete(listener) };
  }
  start(url: string, to: FileSystemPath, options?: { headers?: Headers }) {
    return this.run(url, to, null, options?.headers);
  }
  resume(url: string, to: FileSystemPath, resumeData: string, options?: { headers?: Headers }) {
    return this.run(url, to, Number(resumeData), options?.headers);
  }
  pause() {
    this.stop('pause');
    return { resumeData: String(existsSync(this.target) ? statSync(this.target).size : 0) };
  }
  cancel() {
    this.stop('cancel');
  }
  kill() {
    this.stop('die');
  }
  breakOff() {
    this.stop('run');
  }

  private stop(wish: Wish) {
    this.wish = wish;
    this.network.abort();
    this.release();
  }

  private async run(url: string, to: FileSystemPath, offset: number | null, headers?: Headers): Promise<string | null> {
    this.wish = 'run';
    this.network = new AbortController();
    this.target = to.path;
    transfers.add(this);
    try {
      await this.receive(url, offset, headers);
      return to.uri;
    } catch (error) {
      const wish = this.wish as Wish; // it may have changed while waiting
      if (wish === 'pause') return null;
      // On a phone, a task that is cancelled between two reads doesn't always settle. Here it never settles.
      if (wish !== 'run') return new Promise(() => {});
      throw new Error(`Unable to download a file: ${(error as Error).message}`);
    } finally {
      transfers.delete(this);
    }
  }

  private async receive(url: string, offset: number | null, headers?: Headers) {
    const range: Headers = offset === null ? {} : { Range: `bytes=${offset}-` };
    const { signal } = this.network;
    const reply = await fetch(findAddress(url), { headers: { ...headers, ...range }, signal });
    if (!reply.ok || !reply.body) throw new Error(`HTTP ${reply.status}`);
    const start = reply.status === 206 ? (offset ?? 0) : 0;
    const length = reply.headers.get('content-length');
    const totalBytes = length === null ? -1 : start + Number(length);

    const file = openSync(this.target, start ? 'a' : 'w');
    try {
      if (start) ftruncateSync(file, start); // adds zeros if the file is shorter
      let bytesWritten = start;
      for await (const piece of reply.body as unknown as AsyncIterable<Uint8Array>) {
        takeSpace(piece.length);
        writeSync(file, piece);
        bytesWritten += piece.length;
        this.tell({ bytesWritten, totalBytes });
        if (bytesWritten >= phone.holdAt) await new Promise<void>((resolve) => (this.release = resolve));
        signal.throwIfAborted();
      }
      this.tell({ bytesWritten, totalBytes: bytesWritten });
    } finally {
      closeSync(file);
    }
  }

  tell(progress: Progress) {
    for (const listener of this.listeners) listener(progress);
  }
}

function makeDirectory(name: string): string {
  const path = join(getFolder(), name);
  mkdirSync(path, { recursive: true });
  return `${pathToFileURL(path).href}/`;
}

const ExpoFileSystem = {
  FileSystemFile,
  FileSystemDirectory,
  FileSystemDownloadTask,
  FileSystemUploadTask: class {},
  FileSystemWatcher: class {},
  get cacheDirectory() {
    return makeDirectory('cache');
  },
  get documentDirectory() {
    return makeDirectory('document');
  },
  async downloadFileAsync(url: string, to: FileSystemFile, options?: { headers?: Headers; idempotent?: boolean }) {
    if (to.exists && !options?.idempotent) throw new Error('Destination already exists');
    const reply = await fetch(findAddress(url), { headers: options?.headers });
    if (!reply.ok) throw new Error(`Unable to download a file: response has status: ${reply.status}`);
    to.write(new Uint8Array(await reply.arrayBuffer()));
    return to.uri;
  },
};
export default ExpoFileSystem;

/** From "expo-file-system/legacy". Only this function computes a digest without blocking the script. */
export async function getInfoAsync(uri: string, _options: { md5: true }) {
  const path = fileURLToPath(uri);
  if (!existsSync(path)) return { exists: false };
  phone.digests.push(path);
  return {
    exists: true,
    md5: createHash('md5')
      .update(await readFile(path))
      .digest('hex'),
  };
}
