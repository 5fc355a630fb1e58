import type { File } from 'expo-file-system';
import { readFileDigest } from '@/platform/fileContents';
import { resolveDocumentFile } from './offlineFiles';
import { isSafeOfflineRelativePath } from './offlinePaths';
import type { StoredAudio } from './offlineRecords';

/** Files that passed the check, by path: an unchanged file is not read again, so that "play" starts at once. */
const foundWhole = new Map<string, string>();

/** The audio file of a download, or null if it is missing or damaged. Checks size and digest. */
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
