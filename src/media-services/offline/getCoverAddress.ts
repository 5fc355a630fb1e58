import { resolveDocumentFile } from './offlineFiles';
import type { OfflineEpisode } from './offlineRecords';

/** The cover of a download. The stored file is preferred, since it also shows without network. */
export function getCoverAddress({ episode, episodeCoverPath, podcastCoverPath }: OfflineEpisode): string | null {
  const path = episodeCoverPath ?? podcastCoverPath;
  return path ? resolveDocumentFile(path).uri : episode.EpImg || episode.Img;
}
