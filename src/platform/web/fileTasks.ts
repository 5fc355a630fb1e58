/*
 * Moves files between the network and the store of `fileStore`, and tells listeners how far it has
 * come. A download collects the reply in a Blob and stores it under its path when the transfer
 * ends, even if it ends early. Pausing relies on this: it aborts the request, waits for the stored
 * part and returns its size, from which a later `resume` continues. An upload reads a stored Blob
 * and sends it alone or in a form. Paths are looked up in the store's index, so `openFiles` must
 * have finished before.
 */
import { findBlob, findEntry, putFile, toPath, toUri } from './fileStore';

type Headers = Record<string, string>;
type Target = { uri: string };
type DownloadProgress = { bytesWritten: number; totalBytes: number };

const PROGRESS_INTERVAL_MS = 100;
/** Received data is collected up to this size, then turned into a Blob, which the browser can keep on disk. */
const HELD_BYTES = 4 * 1024 * 1024;

/** The phone's network tasks, made with fetch and IndexedDB. */
class Task<Progress> {
  private listeners = new Set<(progress: Progress) => void>();
  addListener(_name: string, listener: (progress: Progress) => void) {
    // A set: a function added twice is told once, and one `remove` ends both.
    this.listeners.add(listener);
    return { remove: () => void this.listeners.delete(listener) };
  }
  protected tell(progress: Progress) {
    for (const listener of this.listeners) listener(progress);
  }
  release() {}
}

export class FileSystemDownloadTask extends Task<DownloadProgress> {
  private network = new AbortController();
  /**
   * Why the request was aborted. It stays null when the network itself fails, which is how
   * `transfer` tells the cases apart.
   */
  private ending: 'paused' | 'cancelled' | null = null;
  private path = '';
  private run: Promise<string | null> | null = null;

  start(url: string, to: Target, options?: { headers?: Headers }) {
    return (this.run = this.transfer(url, to, 0, options?.headers));
  }
  resume(url: string, to: Target, resumeData: string, options?: { headers?: Headers }) {
    // `resumeData` is the number of stored bytes as text: "5000" asks for everything from byte
    // 5000, "0" starts from the beginning.
    return (this.run = this.transfer(url, to, Number(resumeData), options?.headers));
  }
  /** Resolves when the received data is stored. */
  async pause() {
    this.end('paused');
    // Whoever called `start` or `resume` holds the same promise and gets its error, so it is
    // dropped here.
    await this.run?.catch(() => {});
    return { resumeData: String(findBlob(this.path)?.size ?? 0) };
  }
  cancel() {
    this.end('cancelled');
  }

  private end(ending: 'paused' | 'cancelled') {
    // Has to be set by the time the aborted request rejects, since `receive` and `transfer` read
    // it then.
    this.ending = ending;
    this.network.abort();
  }

  private async transfer(url: string, to: Target, offset: number, headers?: Headers): Promise<string | null> {
    this.ending = null;
    // An aborted controller stays aborted, so each transfer needs its own.
    this.network = new AbortController();
    // Null marks a directory; undefined means that nothing is there yet, so the target is the
    // file's own path. The directory `/cache` and an address ending in `/song.mp3?x=1` give
    // `/cache/song.mp3`.
    const isDirectory = findEntry(toPath(to.uri))?.content === null;
    const name = isDirectory ? `/${new URL(url, location.href).pathname.split('/').pop()}` : '';
    this.path = toPath(to.uri) + name;
    try {
      await this.receive(url, offset, headers);
      return toUri(this.path);
    } catch (error) {
      // A pause is no failure: the promise resolves with null in place of an address.
      if (this.ending === 'paused') return null;
      throw this.ending === 'cancelled' ? new Error('Download was cancelled') : error;
    }
  }

  private async receive(url: string, offset: number, headers?: Headers) {
    const range: Headers = offset > 0 ? { Range: `bytes=${offset}-` } : {};
    const reply = await fetch(url, { signal: this.network.signal, headers: { ...headers, ...range } });
    // Thrown before anything is stored, so a file already at this path stays as it was.
    if (!reply.ok || !reply.body) throw new Error(`Unable to download a file: HTTP ${reply.status}`);
    // 206 means that the server sends only the rest. With any other success it sends the whole
    // file, and the stored part must not be put in front of it.
    const start = reply.status === 206 ? offset : 0;
    const type = reply.headers.get('content-type') ?? '';
    // For a compressed reply the header counts the compressed bytes, but the reader delivers
    // unpacked ones. The total is then unknown: -1. Otherwise a rest of 500 bytes after 1000
    // stored ones gives 1500.
    const length = reply.headers.has('content-encoding') ? null : reply.headers.get('content-length');
    const totalBytes = length === null ? -1 : start + Number(length);

    let received = new Blob(start > 0 ? [findBlob(this.path)!.slice(0, start)] : [], { type });
    let held: Uint8Array<ArrayBuffer>[] = [];
    let heldBytes = 0;
    let lastReport = 0;
    const takeHeld = () => {
      received = new Blob([received, ...held], { type });
      held = [];
      heldBytes = 0;
    };
    const reader = reply.body.getReader();
    try {
      for (let piece = await reader.read(); !piece.done; piece = await reader.read()) {
        held.push(piece.value);
        heldBytes += piece.value.length;
        const bytesWritten = received.size + heldBytes;
        if (heldBytes >= HELD_BYTES) takeHeld();
        // `lastReport` begins at 0, so the first piece is reported at once.
        if (Date.now() - lastReport < PROGRESS_INTERVAL_MS) continue;
        lastReport = Date.now();
        this.tell({ bytesWritten, totalBytes });
      }
    } finally {
      // Also runs after a pause or a broken connection, so the bytes received until then are
      // stored before the promise settles.
      takeHeld();
      // After a cancel the file may be deleted already: don't create it again.
      if (this.ending !== 'cancelled') await putFile(this.path, received);
    }
    // The interval may have swallowed the last report. This one also gives the real size where the
    // total was -1.
    this.tell({ bytesWritten: received.size, totalBytes: received.size });
  }
}

type UploadOptions = {
  httpMethod: string;
  /** 1: a form with the file in it; 0: only the file. */
  uploadType: number;
  headers?: Headers;
  fieldName?: string;
  mimeType?: string;
  parameters?: Record<string, string>;
};

export class FileSystemUploadTask extends Task<{ bytesSent: number; totalBytes: number }> {
  private request = new XMLHttpRequest();

  start(url: string, file: Target, options: UploadOptions) {
    const { request } = this;
    return new Promise<{ body: string; status: number; headers: Headers }>((resolve, reject) => {
      const blob = findBlob(toPath(file.uri));
      // Thrown inside the promise's function, so it rejects the promise rather than reaching the
      // caller directly.
      if (!blob) throw new Error(`Unable to upload a file: ${file.uri} does not exist`);
      request.open(options.httpMethod, url);
      for (const [name, value] of Object.entries(options.headers ?? {})) request.setRequestHeader(name, value);
      request.upload.onprogress = ({ loaded, total }) => this.tell({ bytesSent: loaded, totalBytes: total });
      // Fires for every HTTP status: a 404 resolves too, and the caller must look at `status`.
      request.onload = () =>
        resolve({ body: request.responseText, status: request.status, headers: readHeaders(request) });
      request.onerror = () => reject(new Error('Unable to upload a file'));
      request.onabort = () => reject(new Error('Upload was cancelled'));
      request.send(options.uploadType === 1 ? createForm(blob, file.uri, options) : blob);
    });
  }
  cancel() {
    this.request.abort();
  }
}

function createForm(blob: Blob, uri: string, { parameters, fieldName }: UploadOptions): FormData {
  const form = new FormData();
  for (const [name, value] of Object.entries(parameters ?? {})) form.append(name, value);
  form.append(fieldName ?? 'file', blob, uri.split('/').pop());
  return form;
}

function readHeaders(request: XMLHttpRequest): Headers {
  const lines = request.getAllResponseHeaders().trim().split('\r\n');
  // Cuts at the first colon, so a value may contain others. `+ 2` skips the colon and the space
  // after it.
  return Object.fromEntries(lines.map((line) => [line.slice(0, line.indexOf(':')), line.slice(line.indexOf(':') + 2)]));
}
