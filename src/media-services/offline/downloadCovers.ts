import { File } from 'expo-file-system';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { mediaRequestOptions } from './mediaRequestOptions';
import { replaceDocumentFile } from './offlineFiles';
import { getOfflineEpisodeDirectoryPath } from './offlinePaths';
import type { OfflineEpisode } from './offlineRecords';

type StoredCovers = Pick<OfflineEpisode, 'podcastCoverPath' | 'episodeCoverPath'>;

/**
 * The artwork for lists and player without network; an episode without its own shows that of its podcast. What can't
 * be fetched leaves the stored one in its place: a download never fails for a cover.
 */
export async function downloadCovers({ Id, Img, EpImg }: EpisodeRecord, stored: StoredCovers): Promise<StoredCovers> {
  const directory = getOfflineEpisodeDirectoryPath(Id);
  const [podcastCoverPath, episodeCoverPath] = await Promise.all([
    downloadCover(Img, `${directory}/podcast-cover.jpg`),
    downloadCover(EpImg || Img, `${directory}/episode-cover.jpg`),
  ]);
  return {
    podcastCoverPath: podcastCoverPath ?? stored.podcastCoverPath,
    episodeCoverPath: episodeCoverPath ?? stored.episodeCoverPath,
  };
}

async function downloadCover(address: string | null, path: string): Promise<string | null> {
  if (!address?.trim() || address.startsWith('data:')) return null;
  const options = { ...mediaRequestOptions(), idempotent: true };
  try {
    const isStored = await replaceDocumentFile(path, (file) => File.downloadFileAsync(address, file, options));
    return isStored ? path : null;
  } catch {
    return null;
  }
}
