// Stands in for expo-file-system's empty browser module (see metro.config.js), so that its own File, Directory,
// Paths and tasks work. Files are blobs in IndexedDB with their index in memory; `filesReady` opens it.
import { md5 } from './md5';

type Entry = { blob: Blob | null; time: number; url?: string; md5?: string }; // blob null: a directory
const entries = new Map<string, Entry>();
let store: IDBDatabase;

export const filesReady = new Promise<void>((resolve, reject) => {
  const request = indexedDB.open('files', 1);
  request.onupgradeneeded = () => {
    request.result.createObjectStore('files');
  };
  request.onerror = () => reject(request.error);
  request.onsuccess = () => {
    store = request.result;
    const cursor = store.transaction('files').objectStore('files').openCursor();
    cursor.onsuccess = () => {
      if (cursor.result) {
        entries.set(cursor.result.key as string, cursor.result.value);
        cursor.result.continue();
        return;
      }
      for (const root of ['/document', '/cache']) if (!entries.has(root)) put(root, null);
      resolve();
    };
  };
});

function put(path: string, blob: Blob | null) {
  const old = entries.get(path);
  if (old?.url) URL.revokeObjectURL(old.url);
  const entry: Entry = { blob, time: Date.now() };
  entries.set(path, entry);
  store.transaction('files', 'readwrite').objectStore('files').put({ blob, time: entry.time }, path);
}
function drop(path: string) {
  for (const [key, entry] of entries)
    if (key === path || key.startsWith(path + '/')) {
      if (entry.url) URL.revokeObjectURL(entry.url);
      entries.delete(key);
      store.transaction('files', 'readwrite').objectStore('files').delete(key);
    }
}
const pathOf = (uri: string) => decodeURIComponent(new URL(uri).pathname).replace(/\/+$/, '');
const uriOf = (path: string) => 'file://' + path.split('/').map(encodeURIComponent).join('/');
const parentOf = (path: string) => path.slice(0, path.lastIndexOf('/'));
const fail = (message: string) => {
  throw new Error(message);
};

/** The address under which the browser itself can load a stored file; other addresses pass unchanged. */
export function browserUrl(uri: string): string {
  if (!uri.startsWith('file:')) return uri;
  const entry = entries.get(pathOf(uri));
  return entry?.blob ? (entry.url ??= URL.createObjectURL(entry.blob)) : uri;
}

abstract class Node {
  uri: string;
  constructor(uri: string) {
    this.uri = uri;
  }
  protected get path() {
    return pathOf(this.uri);
  }
  protected get entry() {
    return entries.get(this.path);
  }
  get modificationTime() {
    return this.entry?.time ?? null;
  }
  validatePath() {}
  delete() {
    if (!this.entry) fail(`Unable to delete file or directory: uri '${this.uri}' does not exist`);
    drop(this.path);
  }
  protected makeParents(path: string, intermediates?: boolean) {
    const parent = parentOf(path);
    if (!parent || entries.get(parent)?.blob === null) return;
    if (!intermediates) fail('Unable to create file or directory: the parent directory does not exist');
    this.makeParents(parent, true);
    put(parent, null);
  }
  copySync(to: Node, options?: { overwrite?: boolean }) {
    const target =
      to instanceof FileSystemDirectory && to.exists ? `${to.path}/${this.path.split('/').pop()}` : to.path;
    if (entries.has(target) && !options?.overwrite) fail('Destination already exists');
    if (entries.get(parentOf(target))?.blob !== null) fail('The destination path does not exist');
    drop(target);
    const from = this.path;
    for (const [key, entry] of [...entries])
      if (key === from || key.startsWith(from + '/')) put(target + key.slice(from.length), entry.blob);
    return target;
  }
  moveSync(to: Node, options?: { overwrite?: boolean }) {
    const target = this.copySync(to, options);
    drop(this.path);
    this.uri = uriOf(target);
  }
  async copy(to: Node, options?: { overwrite?: boolean }) {
    this.copySync(to, options);
  }
  async move(to: Node, options?: { overwrite?: boolean }) {
    this.moveSync(to, options);
  }
  rename(name: string) {
    const target = `${parentOf(this.path)}/${name}`;
    if (entries.has(target)) fail('Destination already exists');
    const from = this.path;
    for (const [key, entry] of [...entries])
      if (key === from || key.startsWith(from + '/')) put(target + key.slice(from.length), entry.blob);
    drop(from);
    this.uri = uriOf(target);
  }
}

class FileSystemFile extends Node {
  get exists() {
    return this.entry?.blob != null;
  }
  get size() {
    return this.entry?.blob?.size ?? null;
  }
  get type() {
    return this.entry?.blob?.type ?? '';
  }
  get md5() {
    const entry = this.entry;
    return entry?.blob ? (entry.md5 ??= md5(this.bytesSync())) : fail(`${this.uri} does not exist`);
  }
  private get blob() {
    return this.entry?.blob ?? (fail(`${this.uri} does not exist`) as never);
  }
  create(options: { intermediates?: boolean; overwrite?: boolean } = {}) {
    if (this.entry && !options.overwrite) fail('Unable to create file or directory: file already exists');
    this.makeParents(this.path, options.intermediates);
    put(this.path, new Blob([]));
  }
  write(content: string | Uint8Array, options: { append?: boolean; encoding?: string } = {}) {
    if (!this.entry) this.create();
    const part =
      options.encoding === 'base64' ? Uint8Array.from(atob(content as string), (c) => c.charCodeAt(0)) : content;
    put(this.path, new Blob(options.append ? [this.blob, part as BlobPart] : [part as BlobPart]));
  }
  async text() {
    return this.blob.text();
  }
  async bytes() {
    return new Uint8Array(await this.blob.arrayBuffer());
  }
  async base64() {
    return this.base64Sync();
  }
  textSync() {
    return new TextDecoder().decode(this.bytesSync());
  }
  base64Sync() {
    return btoa(Array.from(this.bytesSync(), (byte) => String.fromCharCode(byte)).join(''));
  }
  bytesSync() {
    const request = new XMLHttpRequest();
    request.open('GET', (void this.blob, browserUrl(this.uri)), false);
    request.overrideMimeType('text/plain; charset=x-user-defined');
    request.send();
    const text = request.responseText,
      bytes = new Uint8Array(text.length);
    for (let i = 0; i < text.length; i++) bytes[i] = text.charCodeAt(i);
    return bytes;
  }
  info(options?: { md5?: boolean }) {
    return this.exists
      ? {
          exists: true,
          uri: this.uri,
          size: this.size,
          modificationTime: this.modificationTime,
          md5: options?.md5 ? this.md5 : undefined,
        }
      : { exists: false, uri: this.uri };
  }
}

class FileSystemDirectory extends Node {
  get exists() {
    return this.entry?.blob === null;
  }
  get size() {
    let sum = 0;
    for (const [key, entry] of entries) if (key.startsWith(this.path + '/')) sum += entry.blob?.size ?? 0;
    return sum;
  }
  create(options: { intermediates?: boolean; idempotent?: boolean } = {}) {
    if (this.exists) {
      if (options.idempotent) return;
      fail('Unable to create file or directory: directory already exists or could not be created');
    }
    this.makeParents(this.path, options.intermediates);
    put(this.path, null);
  }
  listAsRecords() {
    const from = this.path + '/';
    return [...entries]
      .filter(([key]) => key.startsWith(from) && !key.slice(from.length).includes('/'))
      .map(([key, entry]) => ({
        isDirectory: !entry.blob,
        uri: uriOf(key) + (entry.blob ? '' : '/'),
      }));
  }
}

class Task<T> {
  protected listeners = new Set<(data: T) => void>();
  addListener(_name: string, listener: (data: T) => void) {
    this.listeners.add(listener);
    return {
      remove: () => {
        this.listeners.delete(listener);
      },
    };
  }
  protected tell(data: T) {
    for (const listener of this.listeners) listener(data);
  }
  release() {}
}

class FileSystemDownloadTask extends Task<{ bytesWritten: number; totalBytes: number }> {
  private stop?: AbortController;
  private pausing = false;
  private path = '';
  private async run(url: string, to: Node, offset: number, headers?: Record<string, string>) {
    this.pausing = false;
    this.stop = new AbortController();
    this.path =
      to instanceof FileSystemDirectory
        ? `${pathOf(to.uri)}/${new URL(url, location.href).pathname.split('/').pop()}`
        : pathOf(to.uri);
    try {
      const reply = await fetch(url, {
        signal: this.stop.signal,
        headers: { ...headers, ...(offset ? { Range: `bytes=${offset}-` } : null) },
      });
      if (!reply.ok || !reply.body) throw new Error(`Unable to download a file: HTTP ${reply.status}`);
      const start = reply.status === 206 ? offset : 0,
        total = start + Number(reply.headers.get('content-length') ?? 0),
        type = reply.headers.get('content-type') ?? '';
      let parts: BlobPart[] = start ? [entries.get(this.path)!.blob!.slice(0, start)] : [],
        written = start,
        told = 0;
      const reader = reply.body.getReader();
      try {
        for (;;) {
          const { done, value } = await reader.read();
          if (done) break;
          parts.push(value);
          written += value.length;
          if (Date.now() - told >= 100) {
            told = Date.now();
            this.tell({ bytesWritten: written, totalBytes: total });
          }
        }
      } finally {
        put(this.path, new Blob(parts, { type }));
      }
      this.tell({ bytesWritten: written, totalBytes: written });
      return uriOf(this.path);
    } catch (error) {
      if (this.pausing) return null;
      if (this.stop.signal.aborted) throw new Error('Download was cancelled');
      throw error;
    }
  }
  private ended?: Promise<unknown>;
  start(url: string, to: Node, options?: { headers?: Record<string, string> }) {
    const run = this.run(url, to, 0, options?.headers);
    this.ended = run.catch(() => {});
    return run;
  }
  resume(url: string, to: Node, data: string, options?: { headers?: Record<string, string> }) {
    const run = this.run(url, to, Number(data), options?.headers);
    this.ended = run.catch(() => {});
    return run;
  }
  async pause() {
    this.pausing = true;
    this.stop?.abort();
    await this.ended;
    return { resumeData: String(entries.get(this.path)?.blob?.size ?? 0) };
  }
  cancel() {
    this.pausing = false;
    this.stop?.abort();
  }
}

class FileSystemUploadTask extends Task<{ bytesSent: number; totalBytes: number }> {
  private request = new XMLHttpRequest();
  start(
    url: string,
    file: FileSystemFile,
    options: {
      httpMethod: string;
      uploadType: number;
      headers?: Record<string, string>;
      fieldName?: string;
      mimeType?: string;
      parameters?: Record<string, string>;
    },
  ) {
    const { request } = this,
      blob = entries.get(pathOf(file.uri))?.blob;
    return new Promise<{ body: string; status: number; headers: Record<string, string> }>((resolve, reject) => {
      if (!blob) {
        reject(new Error(`Unable to upload a file: ${file.uri} does not exist`));
        return;
      }
      request.open(options.httpMethod, url);
      for (const name in options.headers) request.setRequestHeader(name, options.headers[name]!);
      request.upload.onprogress = (event) => this.tell({ bytesSent: event.loaded, totalBytes: event.total });
      request.onload = () =>
        resolve({
          body: request.responseText,
          status: request.status,
          headers: Object.fromEntries(
            request
              .getAllResponseHeaders()
              .trim()
              .split('\r\n')
              .map((line) => [line.slice(0, line.indexOf(':')), line.slice(line.indexOf(':') + 2)]),
          ),
        });
      request.onerror = () => reject(new Error('Unable to upload a file'));
      request.onabort = () => reject(new Error('Upload was cancelled'));
      if (options.uploadType === 1) {
        const form = new FormData();
        for (const name in options.parameters) form.append(name, options.parameters[name]!);
        form.append(options.fieldName ?? 'file', blob, file.uri.split('/').pop());
        request.send(form);
      } else request.send(blob);
    });
  }
  cancel() {
    this.request.abort();
  }
}

export default {
  FileSystemFile,
  FileSystemDirectory,
  FileSystemDownloadTask,
  FileSystemUploadTask,
  documentDirectory: 'file:///document/',
  cacheDirectory: 'file:///cache/',
  bundleDirectory: 'file:///bundle/',
  totalDiskSpace: 64e9,
  availableDiskSpace: 32e9,
  addListener: () => ({ remove() {} }),
  cancelDownloadAsync() {},
  info: (uri: string) => {
    const entry = entries.get(pathOf(uri));
    return { exists: !!entry, isDirectory: entry ? !entry.blob : null };
  },
  async downloadFileAsync(url: string, to: Node, options?: { headers?: Record<string, string>; idempotent?: boolean }) {
    if (to instanceof FileSystemFile && to.exists && !options?.idempotent) fail('Destination already exists');
    return new FileSystemDownloadTask().start(url, to, options);
  },
};
