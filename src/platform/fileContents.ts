import { FileMode, type File } from 'expo-file-system';
import { getInfoAsync } from 'expo-file-system/legacy';

/**
 * The MD5 of a stored file. `File.md5` gives the same, but blocks the screen while it reads: a second for an episode.
 */
export async function readFileDigest(file: File): Promise<string | null> {
  const info = await getInfoAsync(file.uri, { md5: true });
  return (info.exists && info.md5) || null;
}

/** The first bytes of a stored file, as one character each. */
export async function readFileStart(file: File, length: number): Promise<string> {
  const handle = file.open(FileMode.ReadOnly);
  try {
    return String.fromCharCode(...handle.readBytes(length));
  } finally {
    handle.close();
  }
}
