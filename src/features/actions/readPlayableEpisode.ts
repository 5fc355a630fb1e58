import { apiClient } from '@/core/client/apiClient';
import { fromDetail, type LibraryEpisode } from '@/core/content/libraryEpisode';

/** Reads an episode that is to be played now. Rejects if the service has nothing to play. */
export async function readPlayableEpisode(seq: number): Promise<LibraryEpisode> {
  const params = { path: { episodeId: String(seq) } };
  const { data } = await apiClient.GET('/api/no-auth/episodes/{episodeId}/detail', { params });
  if (!data.episode.Link) throw new Error('The episode has no audio');
  return fromDetail(data);
}
