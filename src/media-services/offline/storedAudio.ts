import type { File } from 'expo-file-system';
import { readFileDigest } from '@/platform/fileDigest';
import { resolveDocumentFile } from './offlineFiles';
import { isSafeOfflineRelativePath } from './offlinePaths';
import type { StoredAudio } from './offlineRecords';

/** The file of a downloaded episode as long as it is whole: there, as long as it was, and with the same content. */
export async function findStoredAudio(audio: StoredAudio | null): Promise<File | null> {
  if (!audio || !isSafeOfflineRelativePath(audio.path)) return null;
  const file = resolveDocumentFile(audio.path);
  if (!file.exists || file.size !== audio.size) return null;
  return audio.md5 === null || (await readFileDigest(file)) === audio.md5 ? file : null;
}
