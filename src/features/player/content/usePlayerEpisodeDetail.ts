/*
 * Reads the service's details of the online episode that is current. The playback item is reduced
 * to its sequence number, which is the key for both the prefetch and the hook's query, so the two
 * share one cache entry. While the player is active the query can poll, at an interval that
 * follows from the processing states in its latest data. For an item without a number nothing is
 * fetched.
 */
import { useEffect, useMemo } from 'react';
import { api } from '@/core/client/apiClient';
import { queryClient } from '@/core/client/queryClient';
import type { EpisodeDetail, EpisodeRecord } from '@/core/client/records/episodes';
import {
  getEpisodeProcessingPollInterval,
  parseEpisodeProcessingStatus,
  type EpisodeProcessingStatus,
} from '@/core/processing/episodeProcessingStatus';
import { isOnlineEpisode, type PlaybackItem } from '@/playback/playbackItem';

export type PlayerEpisodeDetail = {
  episode: EpisodeRecord | null;
  processingStatus: EpisodeProcessingStatus | null;
  result: EpisodeDetail | null;
  refetch: () => Promise<unknown>;
};

const PATH = '/api/no-auth/episodes/{episodeId}/detail';

const getOnlineSeq = (item: PlaybackItem | null) => (isOnlineEpisode(item) ? item.episodeSeq : null);
const getRequest = (seq: number) => ({ params: { path: { episodeId: String(seq) } } });

/** The service's details of the current episode. Clips and downloads have none. */
export function usePlayerEpisodeDetail(item: PlaybackItem | null, active: boolean): PlayerEpisodeDetail {
  const seq = getOnlineSeq(item);
  // The 0 only fills the path while there is no number; `enabled` then keeps the request from
  // being sent.
  const { data, refetch } = api.useQuery('get', PATH, getRequest(seq ?? 0), {
    enabled: active && seq !== null,
    // An inactive player gives false here, which stops the polling.
    refetchInterval: ({ state }) => active && getEpisodeProcessingPollInterval(state.data?.states),
  });
  // Both a missing number and data that has not arrived become null, so callers test for one empty
  // value.
  const result = (seq !== null && data) || null;
  return useMemo(
    () => ({
      episode: result?.episode ?? null,
      processingStatus: parseEpisodeProcessingStatus(result?.states),
      refetch,
      result,
    }),
    [refetch, result],
  );
}

/** Fetches the detail as soon as an episode is current, so that the full player opens with it. */
export function usePrefetchPlayerEpisodeDetail(item: PlaybackItem | null): void {
  const seq = getOnlineSeq(item);
  useEffect(() => {
    if (seq === null) return;
    void queryClient.prefetchQuery(api.queryOptions('get', PATH, getRequest(seq)));
  }, [seq]);
}
