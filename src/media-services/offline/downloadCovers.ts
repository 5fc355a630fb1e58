import { File } from 'expo-file-system';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { mediaRequestOptions } from './mediaRequestOptions';
import { ensureDocumentDirectory, replaceDocumentFile } from './offlineFiles';
import { getOfflineEpisodeDirectoryPath } from './offlinePaths';

type StoredCovers = { podcastCoverPath: string | null; episodeCoverPath: string | null };

/** The artwork for lists and player without network. An episode without its own shows that of its podcast. */
export async function downloadCovers({ Id, Img, EpImg }: EpisodeRecord): Promise<StoredCovers> {
  const directory = getOfflineEpisodeDirectoryPath(Id);
  ensureDocumentDirectory(directory);
  const [podcastCoverPath, episodeCoverPath] = await Promise.all([
    downloadCover(Img, `${directory}/podcast-cover.jpg`),
    downloadCover(EpImg || Img, `${directory}/episode-cover.jpg`),
  ]);
  return { podcastCoverPath, episodeCoverPath };
}

/** Where the cover is stored, or null: a download goes on without it. */
async function downloadCover(address: string | null, path: string): Promise<string | null> {
  if (!address?.trim() || address.startsWith('data:')) return null;
  const options = { ...mediaRequestOptions(), idempotent: true };
  const isStored = await replaceDocumentFile(path, (file) => File.downloadFileAsync(address, file, options)).catch(
    () => false,
  );
  return isStored ? path : null;
}
