// Replaces expo-file-system's native module, which is empty in the browser (see metro.config.js). The package's own
// File, Directory, Paths and tasks then work. The names are those of the phone's module.
import { FileSystemDownloadTask, FileSystemUploadTask } from './fileTasks';
import {
  browserUrl,
  findEntry,
  getParent,
  listBelow,
  moveBelow,
  putDirectory,
  putFile,
  removeBelow,
  toPath,
  toUri,
} from './fileStore';
import { createMd5 } from './md5';

/**
 * The return type `never` lets it stand behind `??`, as in `blob`, without widening the type of
 * the result.
 */
const fail = (message: string): never => {
  throw new Error(message);
};

/** For functions that return at once, as on the phone. If the disk is full, the file disappears again later. */
function later(stored: Promise<void>): void {
  stored.catch((error: unknown) => console.warn('A file could not be stored', error));
}

type Relocation = { overwrite?: boolean };

/**
 * Holds just an address and looks up the entry with each access, so two objects with the same
 * address see the same state. An undefined entry means that nothing is there, `content` null means
 * a directory, and other content is a file.
 */
abstract class FileSystemPath {
  constructor(public uri: string) {}
  get path() {
    return toPath(this.uri);
  }
  protected get entry() {
    return findEntry(this.path);
  }
  get modificationTime() {
    return this.entry?.time ?? null;
  }
  get lastModified() {
    return this.modificationTime;
  }
  validatePath() {}
  delete() {
    if (!this.entry) fail(`Unable to delete file or directory: uri '${this.uri}' does not exist`);
    later(removeBelow(this.path));
  }
  /**
   * Creates missing directories from the outside in. For `a/b/c.txt` with neither directory
   * present, the call for `a/b` first stores `a`, then this one stores `a/b`. Without
   * `intermediates`, a missing parent throws.
   */
  protected makeParents(path: string, intermediates?: boolean) {
    const parent = getParent(path);
    if (!parent || findEntry(parent)?.content === null) return;
    if (!intermediates) fail('Unable to create file or directory: the parent directory does not exist');
    this.makeParents(parent, true);
    later(putDirectory(parent));
  }
  private findTarget(to: FileSystemPath, { overwrite }: Relocation = {}): string {
    // An existing directory as destination receives the entry under its old name: `x/a.txt` to `y`
    // gives `y/a.txt`. Otherwise the destination is itself the new path.
    const isInto = to instanceof FileSystemDirectory && to.exists;
    const target = isInto ? `${to.path}/${this.path.split('/').pop()}` : to.path;
    if (findEntry(target) && !overwrite) fail('Destination already exists');
    // A missing parent gives undefined and a file gives its content, so both fail here; null, a
    // directory, passes.
    if (findEntry(getParent(target))?.content !== null) fail('The destination path does not exist');
    return target;
  }
  async copy(to: FileSystemPath, options?: Relocation) {
    const target = this.findTarget(to, options);
    const copies = listBelow(this.path).map(([path, { content }]) => {
      // The part below this path is kept: copying `a` to `b` turns `a/c.txt` into `b/c.txt`.
      const copy = target + path.slice(this.path.length);
      return content ? putFile(copy, content.blob) : putDirectory(copy);
    });
    await Promise.all(copies);
  }
  copySync(to: FileSystemPath, options?: Relocation) {
    later(this.copy(to, options));
  }
  async move(to: FileSystemPath, options?: Relocation) {
    const target = this.findTarget(to, options);
    const moved = moveBelow(this.path, target);
    // Set after `moveBelow` has received the old path, but before waiting, so that this object
    // points to the new place at once.
    this.uri = toUri(target);
    await moved;
  }
  moveSync(to: FileSystemPath, options?: Relocation) {
    // Inside the async `move`, the same failure would be a rejection, which `later` turns into a
    // mere warning.
    this.findTarget(to, options); // throws at once
    later(this.move(to, options));
  }
  rename(name: string) {
    const target = `${getParent(this.path)}/${name}`;
    if (findEntry(target)) fail('Destination already exists');
    later(moveBelow(this.path, target));
    this.uri = toUri(target);
  }
}

class FileSystemFile extends FileSystemPath {
  /**
   * Throws if there is no file, unlike `size` and `type`, which then give null and an empty
   * string.
   */
  private get blob(): Blob {
    return this.entry?.content?.blob ?? fail(`${this.uri} does not exist`);
  }
  get exists() {
    return Boolean(this.entry?.content);
  }
  get size() {
    return this.entry?.content?.blob.size ?? null;
  }
  get type() {
    return this.entry?.content?.blob.type ?? '';
  }
  get md5() {
    if (!this.exists) return null;
    const digest = createMd5();
    digest.add(this.bytesSync());
    return digest.finish();
  }
  create({ intermediates, overwrite }: { intermediates?: boolean; overwrite?: boolean } = {}) {
    if (this.entry && !overwrite) fail('Unable to create file or directory: file already exists');
    this.makeParents(this.path, intermediates);
    later(putFile(this.path, new Blob([])));
  }
  /** Unlike on the phone, it returns a promise, which rejects if the disk is full. */
  write(content: string | Uint8Array, { append, encoding }: { append?: boolean; encoding?: string } = {}) {
    // Only a new file needs the check of its parent. A missing one throws here directly, before
    // there is a promise.
    if (!this.entry) this.makeParents(this.path);
    const isBase64 = encoding === 'base64' && typeof content === 'string';
    const part = isBase64 ? Uint8Array.from(atob(content), (letter) => letter.charCodeAt(0)) : content;
    // A blob cannot change, so appending stores a new one made of the old content and the new
    // part. `this.blob` throws if there is no file to append to.
    const stored = putFile(this.path, new Blob([...(append ? [this.blob] : []), part as BlobPart]));
    // Handles the rejection for callers that ignore the promise; those that await the returned one
    // still receive it.
    later(stored);
    return stored;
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
    // `btoa` expects one character per byte. Converting byte by byte avoids the limit on arguments
    // that a single `fromCharCode` call would meet with a large file.
    return btoa(Array.from(this.bytesSync(), (byte) => String.fromCharCode(byte)).join(''));
  }
  /**
   * A blob's own methods are asynchronous, so a blocking request reads the file. It holds up the
   * page until all bytes are there.
   */
  bytesSync() {
    const request = new XMLHttpRequest();
    // `void this.blob` is there for its exception: a missing file throws before a request is made.
    request.open('GET', (void this.blob, browserUrl(this.uri)), false);
    // This charset keeps each byte in the low half of a character: 0xE9 arrives as U+F7E9, and the
    // Uint8Array below cuts that back to 0xE9. UTF-8 decoding would destroy such bytes.
    request.overrideMimeType('text/plain; charset=x-user-defined');
    request.send();
    return Uint8Array.from(request.responseText, (letter) => letter.charCodeAt(0));
  }
  info(options?: { md5?: boolean }) {
    const { exists, uri, size, modificationTime } = this;
    if (!exists) return { exists, uri };
    // The digest is made on request only, since it reads the whole file.
    return { exists, uri, size, modificationTime, md5: options?.md5 ? this.md5 : undefined };
  }
}

class FileSystemDirectory extends FileSystemPath {
  get exists() {
    return this.entry?.content === null;
  }
  get size() {
    return listBelow(this.path).reduce((sum, [, { content }]) => sum + (content?.blob.size ?? 0), 0);
  }
  create({ intermediates, idempotent }: { intermediates?: boolean; idempotent?: boolean } = {}) {
    // Must come before the next check, which throws for the same existing directory.
    if (this.exists && idempotent) return;
    if (this.exists) fail('Unable to create file or directory: directory already exists or could not be created');
    this.makeParents(this.path, intermediates);
    later(putDirectory(this.path));
  }
  listAsRecords() {
    // `listBelow` also returns deeper entries; the filter keeps direct children. Addresses of
    // directories end with a slash.
    return listBelow(this.path)
      .filter(([path]) => getParent(path) === this.path)
      .map(([path, { content }]) => ({ isDirectory: !content, uri: toUri(path) + (content ? '' : '/') }));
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
  info(uri: string) {
    const entry = findEntry(toPath(uri));
    return { exists: Boolean(entry), isDirectory: entry ? !entry.content : null };
  },
  async downloadFileAsync(
    url: string,
    to: FileSystemPath,
    options?: { headers?: Record<string, string>; idempotent?: boolean },
  ) {
    // Checked before the download starts, so a refused one transfers nothing.
    if (to instanceof FileSystemFile && to.exists && !options?.idempotent) fail('Destination already exists');
    return new FileSystemDownloadTask().start(url, to, options);
  },
};
