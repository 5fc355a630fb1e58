import { Directory, File, Paths } from 'expo-file-system';
import { isSafeOfflineRelativePath } from './offlinePaths';

/** A file of the document directory. For its digest take `readFileDigest`: `md5` holds the screen while it reads. */
export function resolveDocumentFile(path: string): File {
  if (!isSafeOfflineRelativePath(path)) throw new Error('Unsafe offline file path');
  return new File(Paths.document, path);
}

export function resolveDocumentDirectory(path: string): Directory {
  if (!isSafeOfflineRelativePath(path)) throw new Error('Unsafe offline directory path');
  return new Directory(Paths.document, path);
}

export function ensureDocumentDirectory(path: string): Directory {
  const directory = resolveDocumentDirectory(path);
  directory.create({ intermediates: true, idempotent: true });
  return directory;
}

/** There is something at the path. */
export const isStored = (path: string | null | undefined): path is string =>
  Boolean(path && isSafeOfflineRelativePath(path) && resolveDocumentFile(path).size);

/**
 * Fills a file aside and puts it into place once it is whole. The old one may belong to another account too, and must
 * not be lost to a full disk. False when there is nothing in the new one.
 */
export async function replaceDocumentFile(path: string, fill: (file: File) => unknown): Promise<boolean> {
  ensureDocumentDirectory(path.slice(0, path.lastIndexOf('/')));
  const [file, leftover] = [resolveDocumentFile(`${path}.part`), resolveDocumentFile(`${path}.part`)];
  try {
    await fill(file);
    if (!file.size) return false;
    file.moveSync(resolveDocumentFile(path), { overwrite: true });
    return true;
  } finally {
    if (leftover.exists) leftover.delete();
  }
}
