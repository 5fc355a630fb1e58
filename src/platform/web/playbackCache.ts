import type { NativeCacheSession } from '../sonivexAudio.types';
import { readWaveform } from './waveform';

type CachedFile = {
  uri: string;
  cachedBytes: number;
  totalBytes?: number;
  /** The whole file, when it has been fetched. */
  bytes?: Blob;
  failed: boolean;
  versionChanged: boolean;
  /** The request that is running. */
  fetching: AbortController | null;
};

type VersionChange = { id: string; reason: string; cachedBytes: number; totalBytes?: number; observedBytes?: number };

/**
 * The playback cache of the native audio module. The browser caches by itself, so a session plays the remote address.
 * The whole file is fetched only for its waveform.
 */
export function createPlaybackCache(onVersionChange: (change: VersionChange) => void) {
  const files = new Map<string, CachedFile>();
  let sessions = 0;

  async function request(file: CachedFile, work: (signal: AbortSignal) => Promise<void>): Promise<void> {
    const fetching = (file.fetching = new AbortController());
    try {
      await work(fetching.signal);
    } catch {
      if (!fetching.signal.aborted) file.failed = true;
    }
    if (file.fetching === fetching) file.fetching = null;
  }

  async function fetchSize(file: CachedFile, signal: AbortSignal): Promise<void> {
    const size = Number((await open(file.uri, { method: 'HEAD', signal })).headers.get('content-length'));
    if (!(size > 0)) throw new Error('The host does not tell the size of its file');
    file.totalBytes = size;
  }

  async function fetchWhole(id: string, file: CachedFile, signal: AbortSignal): Promise<void> {
    const reply = await open(file.uri, { signal });
    const parts: Uint8Array<ArrayBuffer>[] = [];
    file.cachedBytes = 0;
    const reader = reply.body!.getReader();
    for (let part = await reader.read(); !part.done; part = await reader.read()) {
      parts.push(part.value);
      file.cachedBytes += part.value.length;
    }
    const { cachedBytes, totalBytes = cachedBytes } = file;
    file.bytes = new Blob(parts);
    file.totalBytes = cachedBytes;
    if (cachedBytes === totalBytes) return;
    file.versionChanged = true;
    onVersionChange({ id, reason: 'size-changed', cachedBytes, totalBytes, observedBytes: cachedBytes });
  }

  return {
    prepare(uri: string): NativeCacheSession {
      const id = `browser-${++sessions}`;
      files.set(id, { uri, cachedBytes: 0, failed: false, versionChanged: false, fetching: null });
      return { id, uri };
    },
    release(id: string): void {
      files.get(id)?.fetching?.abort();
      files.delete(id);
    },
    setComplete(id: string, complete: boolean): void {
      const file = files.get(id);
      if (!file || file.bytes) return;
      file.fetching?.abort();
      if (complete) void request(file, (signal) => fetchWhole(id, file, signal));
    },
    status(id: string) {
      const file = files.get(id);
      if (!file) return { cachedBytes: 0, complete: false, failed: true };
      const { bytes, cachedBytes, failed, fetching, totalBytes, versionChanged } = file;
      if (totalBytes === undefined && !fetching && !failed) void request(file, (signal) => fetchSize(file, signal));
      return { cachedBytes, complete: bytes !== undefined, failed, totalBytes, versionChanged };
    },
    async waveform(id: string) {
      const bytes = files.get(id)?.bytes;
      if (!bytes) throw new Error('The file is not complete');
      return readWaveform(await bytes.arrayBuffer());
    },
  };
}

async function open(uri: string, init: RequestInit): Promise<Response> {
  const reply = await fetch(uri, init);
  if (!reply.ok) throw new Error(`The host answered with ${reply.status}`);
  return reply;
}
