import { apiClient } from '@/core/client/apiClient';
import { sendChange } from '@/core/client/lostAnswers';
import { queryClient } from '@/core/client/queryClient';
import { queryKeys } from '@/core/client/queryKeys';
import { RefusalError } from '@/core/client/refusal';

/** Deletes an episode that the listener has uploaded. Resolves when the lists on screen no longer show it. */
export async function deleteUploadedEpisode(episodeId: string): Promise<void> {
  await sendChange(
    () => apiClient.DELETE('/api/user/upload-audios', { params: { query: { episodeId } } }),
    () => isEpisodeGone(episodeId),
  );
  const lists = [queryKeys.uploadAudios, queryKeys.episodesInf];
  await Promise.all(lists.map((queryKey) => queryClient.invalidateQueries({ queryKey })));
}

/** The service refuses the page of an episode that it doesn't have. */
async function isEpisodeGone(episodeId: string): Promise<boolean> {
  const params = { path: { episodeId }, query: { newId: true } };
  return apiClient.GET('/api/no-auth/episodes/{episodeId}/detail', { params }).then(
    () => false,
    (error: unknown) => error instanceof RefusalError,
  );
}
