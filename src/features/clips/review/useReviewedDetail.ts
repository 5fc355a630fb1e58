import { useEffect } from 'react';
import { api } from '@/core/client/apiClient';
import { queryClient } from '@/core/client/queryClient';
import { getCurrentClipId, type ClipReviewSession } from '@/playback/clipReviewSession';
import { getNextClipId } from './reviewedClip';

export type ReviewedDetail = ReturnType<typeof useReviewedDetail>;

const ofClip = (id: number) => ({ params: { path: { id } } });

/** The record of the review's current clip. The next one is read ahead, so that a step forward waits for nothing. */
export function useReviewedDetail(session: ClipReviewSession | null) {
  const clipId = getCurrentClipId(session);
  const nextId = session && getNextClipId(session);
  const query = api.useQuery('get', '/api/user/clips/{id}', ofClip(clipId ?? 0), { enabled: clipId !== null });

  useEffect(() => {
    if (nextId !== null)
      void queryClient.prefetchQuery(api.queryOptions('get', '/api/user/clips/{id}', ofClip(nextId)));
  }, [nextId]);

  return {
    clip: query.data ?? null,
    isLoading: query.isPending,
    hasFailed: query.isError,
    readAgain: () => void query.refetch(),
  };
}
