import { isStored, resolveDocumentFile } from './offlineFiles';
import type { OfflineEpisode } from './offlineRecords';

/** The addresses of the covers that a download keeps. They show without network, and no host is asked for them. */
export function getStoredCovers({ episodeCoverPath, podcastCoverPath }: OfflineEpisode) {
  const getAddress = (path: string | null) => (isStored(path) ? resolveDocumentFile(path).uri : null);
  return { episode: getAddress(episodeCoverPath), podcast: getAddress(podcastCoverPath) };
}

/** The best cover for player and car: a stored one if there is any. */
export function getCoverAddress(entry: OfflineEpisode): string | null {
  const { episode, podcast } = getStoredCovers(entry);
  return episode ?? podcast ?? (entry.episode.EpImg || entry.episode.Img);
}
