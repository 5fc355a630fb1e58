import type { File } from 'expo-file-system';
import { readFileDigest } from '@/platform/fileContents';
import { resolveDocumentFile } from './offlineFiles';
import { isSafeOfflineRelativePath } from './offlinePaths';
import type { StoredAudio } from './offlineRecords';

/** By path, what was found whole: a tap on play must not wait until an unchanged file has been read once more. */
const foundWhole = new Map<string, string>();

/** The file of a downloaded episode as long as it is whole: there, as long as it was, and with the same content. */
export async function findStoredAudio(audio: StoredAudio | null): Promise<File | null> {
  if (!audio || !isSafeOfflineRelativePath(audio.path)) return null;
  const file = resolveDocumentFile(audio.path);
  if (!file.exists || file.size !== audio.size) return null;
  if (audio.md5 === null) return file;
  const version = `${audio.md5} ${file.modificationTime}`;
  if (foundWhole.get(audio.path) === version) return file;
  if ((await readFileDigest(file)) !== audio.md5) return null;
  foundWhole.set(audio.path, version);
  return file;
}
