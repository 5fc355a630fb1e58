import { useState } from 'react';
import { api } from '@/core/client/apiClient';
import { queryClient } from '@/core/client/queryClient';
import { queryKeys } from '@/core/client/queryKeys';
import type { EpisodeDetail, EpisodeRecord } from '@/core/client/records/episodes';

const DETAIL_STALE_MS = 60_000;

/** The episode that the chat is about. Null until it is known; the chat works without it. */
export function useEpisodeContext(episodeId: string): EpisodeRecord | null {
  const [cached] = useState(() => findCachedEpisodeContext(episodeId));
  const { data } = api.useQuery(
    'get',
    '/api/no-auth/episodes/{episodeId}/detail',
    { params: { path: { episodeId }, query: { newId: true } } },
    { enabled: cached === null, staleTime: DETAIL_STALE_MS },
  );
  return cached ?? getTitledEpisode(data);
}

/** Usually the episode's page lies below, and has read it by its number. */
function findCachedEpisodeContext(episodeId: string): EpisodeRecord | null {
  const details = queryClient.getQueriesData<EpisodeDetail>({ queryKey: queryKeys.episodeDetail });
  const episodes = details.map(([, detail]) => getTitledEpisode(detail));
  return episodes.find((episode) => episode && [episode.Id, String(episode.Seq)].includes(episodeId)) ?? null;
}

function getTitledEpisode(detail: EpisodeDetail | undefined): EpisodeRecord | null {
  const episode = detail?.episode;
  return episode?.Title?.trim() ? episode : null;
}
