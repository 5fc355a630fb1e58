import type { EpisodeRecord } from '@/core/client/records/episodes';
import { normalizeArtworkUrl } from '@/core/links/artworkUrl';
import { noteFailure } from '@/core/noteFailure';
import { downloadFile } from '@/platform/downloads';
import { mediaRequestOptions } from './mediaRequestOptions';
import { replaceDocumentFile } from './offlineFiles';
import { getOfflineEpisodeDirectoryPath } from './offlinePaths';
import type { OfflineEpisode } from './offlineRecords';

type StoredCovers = Pick<OfflineEpisode, 'podcastCoverPath' | 'episodeCoverPath'>;

/**
 * Stores the covers of podcast and episode; an episode without its own gets the podcast's. If one can't be fetched, the
 * stored one stays. A missing cover never makes a download fail.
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

async function downloadCover(cover: string | null, path: string): Promise<string | null> {
  const address = normalizeArtworkUrl(cover);
  if (!address || address.startsWith('data:')) return null;
  try {
    const isStored = await replaceDocumentFile(path, (file) => downloadFile(address, file, mediaRequestOptions()));
    return isStored ? path : null;
  } catch (error) {
    noteFailure('downloads: cover', error);
    return null;
  }
}
