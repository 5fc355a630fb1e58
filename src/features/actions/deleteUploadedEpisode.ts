import { apiClient } from '@/core/client/apiClient';
import { sendDeletion } from '@/core/client/lostAnswers';
import { queryClient } from '@/core/client/queryClient';
import { queryKeys, readAgain } from '@/core/client/queryKeys';
import { dropRows } from '@/core/client/usePages';
import { readDetailAccessFailure } from '@/features/cards/detail/accessFailure';

/** Deletes an episode that the listener has uploaded. The uploads on the screen no longer show it then. */
export async function deleteUploadedEpisode(episodeId: string): Promise<void> {
  await sendDeletion(
    () => apiClient.DELETE('/api/user/upload-audios', { params: { query: { episodeId } } }),
    () => readEpisode(episodeId),
  );
  dropRows('/api/user/upload-audios', ({ Id }) => Id === episodeId);
  void readAgain(queryClient, queryKeys.uploadAudios, queryKeys.episodesInf);
}

/** Null if it has gone. The service refuses pages for other reasons, too. */
async function readEpisode(episodeId: string): Promise<{ data: unknown }> {
  const params = { path: { episodeId }, query: { newId: true } };
  return apiClient.GET('/api/no-auth/episodes/{episodeId}/detail', { params }).catch((error: unknown) => {
    if (readDetailAccessFailure(error, episodeId)?.kind === 'not-found') return { data: null };
    throw error;
  });
}
