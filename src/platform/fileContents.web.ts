import type { File } from 'expo-file-system';
import { findBlob, toPath } from './web/fileStore';
import { createMd5 } from './web/md5';

/** Small enough that the page stays responsive between two pieces. On a busy machine, each read has to wait its turn. */
const PIECE = 4 * 1024 * 1024;

export async function readFileDigest(file: File): Promise<string | null> {
  const blob = findBlob(toPath(file.uri));
  if (!blob) return null;
  const digest = createMd5();
  let next = readBytes(blob.slice(0, PIECE));
  for (let end = PIECE; end < blob.size + PIECE; end += PIECE) {
    const bytes = await next;
    next = readBytes(blob.slice(end, end + PIECE));
    digest.add(bytes);
  }
  return digest.finish();
}

export async function readFileStart(file: File, length: number): Promise<string> {
  const blob = findBlob(toPath(file.uri));
  return blob ? String.fromCharCode(...(await readBytes(blob.slice(0, length)))) : '';
}

const readBytes = async (blob: Blob) => new Uint8Array(await blob.arrayBuffer());
