/**
 * The native part of expo-file-system, for tests in Node and for the Android host. It uses real files in a temporary
 * folder and real HTTP requests, by the rules of the Android module (`FileSystemPath.kt`, `CopyMoveStrategy.kt`,
 * `FileSystemDownloadTask.kt`). The JavaScript of expo-file-system runs on it unchanged.
 */
import { Buffer } from 'node:buffer';
import { createHash } from 'node:crypto';
import {
  appendFileSync,
  closeSync,
  copyFileSync,
  createReadStream,
  existsSync,
  mkdirSync,
  mkdtempSync,
  openSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  truncateSync,
  writeFileSync,
} from 'node:fs';
import { readFile } from 'node:fs/promises';
import { request, type ClientRequest } from 'node:http';
import { tmpdir } from 'node:os';
import { basename, dirname, join } from 'node:path';
import { fileURLToPath, pathToFileURL, URL } from 'node:url';
import { onModuleThread } from '../android-host/phone/moduleThread';
import { send } from '../android-host/phone/network';
import { SharedObject } from '../android-host/script/nativeModules';

type Progress = { bytesWritten: number; totalBytes: number };
type DownloadOptions = { headers?: Record<string, string>; idempotent?: boolean };
type UploadOptions = { headers: Record<string, string>; httpMethod: string };

/** The state of the phone. Tests can change it. */
export const phone = {
  /** The base for relative addresses. Sample recordings have such addresses. */
  origin: '',
  /** Addresses whose file has changed since the last request. */
  moved: {} as Record<string, string>,
  /** If set, a transfer stops at this many bytes until it is paused, cancelled or broken off. */
  holdAt: Infinity,
  freeSpace: Infinity,
  /** The files whose digest was computed. */
  digests: [] as string[],
  /** Where this machine keeps the files of other apps, by their "content:" address. */
  documents: {} as Record<string, string>,
};

let folder: string | undefined;
const getFolder = () => (folder ??= mkdtempSync(join(tmpdir(), 'files-')));
let transfers = new Set<FileSystemDownloadTask>();

/** Acts as if the app was killed. Transfers stop, and report nothing more. */
export function killTransfers(): void {
  for (const transfer of transfers) transfer.cancel();
  transfers = new Set();
}

/** The connection of each running transfer breaks off. */
export function breakTransfers(): void {
  for (const transfer of transfers) transfer.breakOff();
}

/** Sends a progress event of the running transfer. */
export function reportProgress(progress: Progress): void {
  for (const transfer of transfers) transfer.emit('progress', progress);
}

/** Resets the phone: no files, enough free space, no stopped transfers. */
export function resetFiles(): void {
  killTransfers();
  if (folder) rmSync(folder, { recursive: true, force: true });
  folder = undefined;
  Object.assign(phone, { origin: '', moved: {}, holdAt: Infinity, freeSpace: Infinity, digests: [], documents: {} });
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

const pathOf = (uri: string) => phone.documents[uri] ?? fileURLToPath(uri);

abstract class FileSystemPath extends SharedObject {
  abstract readonly isDirectory: boolean;
  constructor(public uri: string) {
    super();
  }
  get path() {
    return pathOf(this.uri);
  }
  validatePath() {}
  /** A file can't be used as a folder, nor the other way round. */
  validateType() {
    if (existsSync(this.path) && !this.exists) throw new Error(`Another kind of file has the name ${this.uri}`);
  }
  get exists() {
    return existsSync(this.path) && statSync(this.path).isDirectory() === this.isDirectory;
  }
  get modificationTime() {
    this.validateType();
    return existsSync(this.path) ? statSync(this.path).mtimeMs : null;
  }
  delete() {
    if (!existsSync(this.path)) throw new Error(`Unable to delete file or directory: '${this.uri}' does not exist`);
    rmSync(this.path, { recursive: true });
  }
  /** The phone copies outside the modules' thread. A pipe is read as a stream: see patches/README.md. */
  async copy(to: FileSystemPath, options?: { overwrite?: boolean }) {
    copyFileSync(this.path, this.#makeRoom(to, options));
  }
  moveSync(to: FileSystemPath, options?: { overwrite?: boolean }) {
    const target = this.#makeRoom(to, options);
    renameSync(this.path, target);
    this.uri = pathToFileURL(target).href;
  }
  rename(name: string) {
    this.validateType();
    const target = join(dirname(this.path), name);
    if (existsSync(target)) throw new Error(`The file '${name}' already exists`);
    renameSync(this.path, target);
    this.uri = pathToFileURL(target).href;
  }

  /** The path that a copy gets: within a folder that exists, or the very place that was named. */
  #makeRoom(to: FileSystemPath, { overwrite = false } = {}): string {
    this.validateType();
    to.validateType();
    if (this.isDirectory && !to.isDirectory) throw new Error('Unable to copy or move a folder to a file');
    const isWithin = to.isDirectory && to.exists;
    const hasPlace = isWithin || (to.isDirectory === this.isDirectory && existsSync(dirname(to.path)));
    if (!hasPlace) throw new Error('The destination path does not exist');
    const target = isWithin ? join(to.path, basename(this.path)) : to.path;
    if (existsSync(target) && !overwrite) throw new Error('Destination already exists');
    rmSync(target, { recursive: true, force: true });
    return target;
  }
}

class FileSystemFile extends FileSystemPath {
  readonly isDirectory = false;
  get size() {
    return existsSync(this.path) ? statSync(this.path).size : null;
  }
  get md5() {
    throw new Error('This reads the whole file while the screen stands still: use readFileDigest');
  }
  create({ intermediates = false, overwrite = false } = {}) {
    this.validateType();
    if (intermediates) mkdirSync(dirname(this.path), { recursive: true });
    writeFileSync(this.path, '', { flag: overwrite ? 'w' : 'wx' });
  }
  open() {
    const file = openSync(this.path, 'r');
    return {
      readBytes: (length: number) => Uint8Array.from(readFileSync(file).subarray(0, length)),
      close: () => closeSync(file),
    };
  }
  write(content: string | Uint8Array, { append = false } = {}) {
    this.validateType();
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
  async bytes() {
    return Uint8Array.from(readFileSync(this.path));
  }
}

class FileSystemDirectory extends FileSystemPath {
  readonly isDirectory = true;
  create({ intermediates = false, idempotent = false } = {}) {
    this.validateType();
    if (idempotent && this.exists) return;
    mkdirSync(this.path, { recursive: intermediates });
  }
  listAsRecords() {
    return readdirSync(this.path, { withFileTypes: true }).map((entry) => ({
      isDirectory: entry.isDirectory(),
      uri: pathToFileURL(join(this.path, entry.name)).href + (entry.isDirectory() ? '/' : ''),
    }));
  }
}

class FileSystemDownloadTask extends SharedObject {
  #stop = () => {};
  #settle = (_result: string | Error | null) => {};
  #target = '';

  start(url: string, to: FileSystemFile, options?: DownloadOptions) {
    return this.#run(url, to, null, options);
  }
  resume(url: string, to: FileSystemFile, resumeData: string, options?: DownloadOptions) {
    return this.#run(url, to, Number(resumeData), options);
  }
  pause() {
    this.#stop();
    this.#settle(null);
    return { resumeData: String(existsSync(this.#target) ? statSync(this.#target).size : 0) };
  }
  /** On a phone, a task that is cancelled between two reads doesn't always settle. Here it never settles. */
  cancel() {
    this.#stop();
  }
  breakOff() {
    this.#stop();
    this.#settle(new Error('unexpected end of stream'));
  }

  async #run(url: string, { path, uri }: FileSystemFile, offset: number | null, { headers }: DownloadOptions = {}) {
    this.#target = path;
    transfers.add(this);
    const result = await new Promise<string | Error | null>((settle) => {
      this.#settle = settle;
      this.#receive(findAddress(url).href, uri, offset, headers);
    }).finally(() => transfers.delete(this));
    if (result instanceof Error) throw new Error(`Unable to download a file: ${result.message}`);
    return result;
  }

  #receive(url: string, uri: string, offset: number | null, headers?: Record<string, string>): void {
    const range = offset === null ? {} : { Range: `bytes=${offset}-` };
    const path = this.#target;
    let isStopped = false;
    let bytesWritten = 0;
    let totalBytes = -1;
    const fail = (error: Error) => {
      if (isStopped) return;
      this.#stop();
      this.#settle(error);
    };
    const cancel = send(
      { url, method: 'GET', headers: { ...headers, ...range } },
      {
        head: ({ status, headers: received }) => {
          if (status < 200 || status >= 300) return fail(new Error(`HTTP ${status}`));
          bytesWritten = status === 206 ? (offset ?? 0) : 0;
          const length = received.find(([name]) => name === 'content-length')?.[1];
          totalBytes = length === undefined ? -1 : bytesWritten + Number(length);
          if (bytesWritten && existsSync(path))
            truncateSync(path, bytesWritten); // adds zeros if the file is shorter
          else writeFileSync(path, '');
        },
        data: (piece) => {
          if (isStopped || bytesWritten >= phone.holdAt) return;
          try {
            takeSpace(piece.length);
            appendFileSync(path, piece);
          } catch (error) {
            return fail(error as Error);
          }
          bytesWritten += piece.length;
          this.emit('progress', { bytesWritten, totalBytes });
        },
        end: () => {
          if (isStopped || bytesWritten >= phone.holdAt) return;
          this.emit('progress', { bytesWritten, totalBytes: bytesWritten });
          this.#settle(uri);
        },
        fail,
      },
    );
    this.#stop = () => {
      isStopped = true;
      cancel();
    };
  }
}

/** Sends a file as it is, with the progress reports of a phone. */
class FileSystemUploadTask extends SharedObject {
  #request?: ClientRequest;
  start(url: string, { path, size }: FileSystemFile, { headers, httpMethod }: UploadOptions) {
    return new Promise((resolve, reject) => {
      const options = { headers: { ...headers, 'Content-Length': size! }, method: httpMethod };
      this.#request = request(url, options, (reply) => {
        reply.resume().on('end', () => resolve({ body: '', headers: {}, status: reply.statusCode }));
      }).on('error', reject);
      const file = createReadStream(path);
      file.on('data', () => this.emit('progress', { bytesSent: file.bytesRead, totalBytes: size }));
      file.pipe(this.#request);
    });
  }
  cancel() {
    this.#request?.destroy(new Error('Upload was cancelled'));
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
  FileSystemUploadTask,
  FileSystemWatcher: class {},
  get cacheDirectory() {
    return makeDirectory('cache');
  },
  get documentDirectory() {
    return makeDirectory('document');
  },
  /** With an id the body is copied on a thread of its own, otherwise on that of all modules. */
  downloadFileAsync(url: string, to: FileSystemFile, options?: DownloadOptions, id?: string) {
    if (to.exists && !options?.idempotent) throw new Error('Destination already exists');
    const download = () => new FileSystemDownloadTask().start(url, to, options);
    return id ? download() : onModuleThread(download);
  },
};
export default ExpoFileSystem;

/** From "expo-file-system/legacy". Only this function computes a digest without blocking the script. */
export const getInfoAsync = (uri: string, _options?: { md5: true }) =>
  onModuleThread(async () => {
    const path = pathOf(uri);
    if (!existsSync(path)) return { exists: false };
    phone.digests.push(path);
    return {
      exists: true,
      md5: createHash('md5')
        .update(await readFile(path))
        .digest('hex'),
    };
  });
