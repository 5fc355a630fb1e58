import { resolveDocumentFile } from './offlineFiles';
import type { OfflineEpisode } from './offlineRecords';

/** The picture of a download: what is stored shows without network too. */
export function getCoverAddress({ episode, episodeCoverPath, podcastCoverPath }: OfflineEpisode): string | null {
  const path = episodeCoverPath ?? podcastCoverPath;
  return path ? resolveDocumentFile(path).uri : episode.EpImg || episode.Img;
}
