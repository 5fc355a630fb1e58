import { isStored, resolveDocumentFile } from './offlineFiles';
import type { OfflineEpisode } from './offlineRecords';

/** The addresses of the covers that a download keeps: what shows without network, and asks no host for a picture. */
export function getStoredCovers({ episodeCoverPath, podcastCoverPath }: OfflineEpisode) {
  const getAddress = (path: string | null) => (isStored(path) ? resolveDocumentFile(path).uri : null);
  return { episode: getAddress(episodeCoverPath), podcast: getAddress(podcastCoverPath) };
}
