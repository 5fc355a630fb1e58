import {
  copyFileSync,
  createReadStream,
  createWriteStream,
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import { request, type ClientRequest } from 'node:http';
import { createHash } from 'node:crypto';
import { dirname, join } from 'node:path';
import { SharedObject } from '../script/nativeModules';
import { send } from './network';

type DownloadOptions = { headers?: Record<string, string> };
type UploadOptions = { headers: Record<string, string>; httpMethod: string };

/** The app's files, in a folder of this machine. SQLite keeps the databases beside that folder. */
export function createFiles(folder: string) {
  const pathOf = (uri: string) => {
    const path = decodeURIComponent(uri.replace(/^file:\/\//, ''));
    return path.startsWith('/data/') ? join(folder, path) : path;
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

  /** Fetches a file, with the progress reports of a phone. */
  class FileSystemDownloadTask extends SharedObject {
    #cancel = () => {};
    start(url: string, to: FileSystemFile, { headers = {} }: DownloadOptions = {}) {
      return new Promise<string>((resolve, reject) => {
        const file = createWriteStream(to.path);
        let totalBytes = -1;
        this.#cancel = send(
          { url, method: 'GET', headers },
          {
            head({ status, headers }) {
              if (status >= 300) reject(new Error(`Response has status ${status}`));
              totalBytes = Number(headers.find(([name]) => name === 'content-length')?.[1] ?? -1);
            },
            data: (chunk) => {
              file.write(chunk);
              this.emit('progress', { bytesWritten: file.bytesWritten, totalBytes });
            },
            end: () => void file.end(() => resolve(to.uri)),
            fail: reject,
          },
        );
      });
    }
    cancel() {
      this.#cancel();
    }
  }
  const downloadFileAsync = (url: string, to: FileSystemFile, options?: DownloadOptions) =>
    new FileSystemDownloadTask().start(url, to, options);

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
      getInfoAsync: async (uri: string) => ({ exists: existsSync(pathOf(uri)), md5: readDigest(pathOf(uri)) }),
    },
  };
}

const readDigest = (path: string) =>
  existsSync(path) ? createHash('md5').update(readFileSync(path)).digest('hex') : null;
