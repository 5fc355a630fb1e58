import {
  appendFileSync,
  copyFileSync,
  createReadStream,
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  truncateSync,
  writeFileSync,
} from 'node:fs';
import { request, type ClientRequest } from 'node:http';
import { createHash } from 'node:crypto';
import { dirname, join } from 'node:path';
import { SharedObject } from '../script/nativeModules';
import { onModuleThread } from './moduleThread';
import { send } from './network';

type DownloadOptions = { headers?: Record<string, string> };
type UploadOptions = { headers: Record<string, string>; httpMethod: string };

/** A file that another app hands over. Some apps send it through a pipe, whose size nobody knows before its end. */
export type OfferedDocument = { name: string; mimeType: string; content: string | Uint8Array; isPipe?: boolean };

/** What the listener picks in the phone's file picker, and where the other app keeps it. */
export const filePicker = { choice: null as OfferedDocument | null, path: '' };

/** Where the app's own files lie on this machine. */
export const appFiles = { folder: '' };

/** The app's files, in a folder of this machine. SQLite keeps the databases beside that folder. */
export function createFiles(folder: string) {
  appFiles.folder = join(folder, 'data/files');
  const pathOf = (uri: string) => {
    const path = decodeURIComponent(uri.replace(/^\w+:\/\//, ''));
    return /^\/?(data|documents)\//.test(path) ? join(folder, path) : path;
  };
  const getDocumentAsync = () => {
    const { choice } = filePicker;
    if (!choice) return { canceled: true, assets: null };
    const { content, isPipe, mimeType, name } = choice;
    const uri = `content://documents/${encodeURIComponent(name)}`;
    mkdirSync(join(folder, 'documents'), { recursive: true });
    filePicker.path = pathOf(uri);
    writeFileSync(filePicker.path, content);
    return {
      canceled: false,
      assets: [{ lastModified: 0, mimeType, name, size: isPipe ? null : content.length, uri }],
    };
  };

  class Entry extends SharedObject {
    constructor(public uri: string) {
      super();
    }
    validatePath() {}
    get path() {
      return pathOf(this.uri);
    }
    get exists() {
      return existsSync(this.path);
    }
    get size() {
      return this.exists ? statSync(this.path).size : null;
    }
    get modificationTime() {
      return this.exists ? statSync(this.path).mtimeMs : null;
    }
    delete() {
      rmSync(this.path, { recursive: true });
    }
    /** The phone copies outside the modules' thread. A pipe is read as a stream: see patches/README.md. */
    async copy(to: Entry) {
      copyFileSync(this.path, to.path);
    }
    moveSync(to: Entry) {
      renameSync(this.path, to.path);
      this.uri = to.uri;
    }
    rename(name: string) {
      const uri = this.uri.replace(/[^/]+\/?$/, name);
      renameSync(this.path, pathOf(uri));
      this.uri = uri;
    }
  }

  class FileSystemFile extends Entry {
    create() {
      mkdirSync(dirname(this.path), { recursive: true });
      writeFileSync(this.path, '', { flag: 'wx' });
    }
    write(content: string | Uint8Array) {
      writeFileSync(this.path, content);
    }
    textSync() {
      return readFileSync(this.path, 'utf8');
    }
    async text() {
      return this.textSync();
    }
    async bytes() {
      return new Uint8Array(readFileSync(this.path));
    }
    get md5() {
      return readDigest(this.path);
    }
    open() {
      return { readBytes: (length: number) => new Uint8Array(readFileSync(this.path)).slice(0, length), close() {} };
    }
  }

  class FileSystemDirectory extends Entry {
    create() {
      mkdirSync(this.path, { recursive: true });
    }
    listAsRecords() {
      return readdirSync(this.path, { withFileTypes: true }).map((entry) => ({
        isDirectory: entry.isDirectory(),
        uri: `${this.uri.replace(/\/$/, '')}/${encodeURIComponent(entry.name)}`,
      }));
    }
  }

  /** Fetches a file by the rules of `FileSystemDownloadTask.kt`. */
  class FileSystemDownloadTask extends SharedObject {
    #cancel = () => {};
    #isPausing = false;
    #received = 0;

    start(url: string, to: FileSystemFile, options?: DownloadOptions) {
      return this.#run(url, to, null, options);
    }
    resume(url: string, to: FileSystemFile, resumeData: string, options?: DownloadOptions) {
      return this.#run(url, to, Number(resumeData), options);
    }
    pause() {
      this.#isPausing = true;
      this.#cancel();
      return { resumeData: String(this.#received) };
    }
    cancel() {
      this.#cancel();
    }

    #run(url: string, { path, uri }: FileSystemFile, offset: number | null, { headers = {} }: DownloadOptions = {}) {
      this.#isPausing = false;
      return new Promise<string | null>((resolve, reject) => {
        const range = offset === null ? {} : { Range: `bytes=${offset}-` };
        const refuse = (reason: string) => reject(new Error(`Unable to download a file: reason: ${reason}`));
        let totalBytes = -1;
        this.#cancel = send(
          { url, method: 'GET', headers: { ...headers, ...range } },
          {
            head: ({ status, headers }) => {
              if (status >= 300) return refuse(`HTTP ${status}`);
              const start = status === 206 ? (offset ?? 0) : 0;
              if (start) truncateSync(path, start);
              else writeFileSync(path, '');
              this.#received = start;
              const length = headers.find(([name]) => name === 'content-length')?.[1];
              totalBytes = length === undefined ? -1 : start + Number(length);
            },
            data: (chunk) => {
              appendFileSync(path, chunk);
              this.#received += chunk.length;
              this.emit('progress', { bytesWritten: this.#received, totalBytes });
            },
            end: () => resolve(uri),
            fail: ({ message }) => (this.#isPausing ? resolve(null) : refuse(message)),
          },
        );
      });
    }
  }
  /** With an id the body is copied on a thread of its own, otherwise on that of all modules. */
  const downloadFileAsync = (url: string, to: FileSystemFile, options?: DownloadOptions, id?: string) => {
    const download = () => new FileSystemDownloadTask().start(url, to, options);
    return id ? download() : onModuleThread(download);
  };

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

  return {
    FileSystem: {
      documentDirectory: 'file:///data/files/',
      cacheDirectory: 'file:///data/cache/',
      FileSystemFile,
      FileSystemDirectory,
      FileSystemDownloadTask,
      FileSystemUploadTask,
      downloadFileAsync,
    },
    /** The older module. Only it gives a digest without blocking the script. */
    ExponentFileSystem: {
      getInfoAsync: (uri: string) =>
        onModuleThread(() => ({ exists: existsSync(pathOf(uri)), md5: readDigest(pathOf(uri)) })),
    },
    ExpoDocumentPicker: { getDocumentAsync },
  };
}

const readDigest = (path: string) =>
  existsSync(path) ? createHash('md5').update(readFileSync(path)).digest('hex') : null;
