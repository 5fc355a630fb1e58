import { Directory, File, Paths } from 'expo-file-system';
import { isSafeOfflineRelativePath } from './offlinePaths';

/** A file in the document directory. For its digest use `readFileDigest`: `file.md5` blocks the screen. */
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

/** In bytes. 0 for a file that doesn't exist. */
export const getStoredSize = (path: string | null | undefined): number =>
  path && isSafeOfflineRelativePath(path) ? (new File(Paths.document, path).size ?? 0) : 0;

/** The file exists and is not empty. */
export const isStored = (path: string | null | undefined): path is string => getStoredSize(path) > 0;

/**
 * Writes a temporary file and moves it to `path` when it is complete. So a full disk never destroys the old file, which
 * other accounts may use too. False if the new file is empty.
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
