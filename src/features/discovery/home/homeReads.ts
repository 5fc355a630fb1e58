import { keepPreviousData, useQuery } from '@tanstack/react-query';
import { api } from '@/core/client/apiClient';
import type { TrendingReply, TrendingSection } from '@/core/client/paths/discovery';
import { queryClient } from '@/core/client/queryClient';
import { getQueryKey } from '@/core/client/queryKeys';
import type { HomeSection } from '@/core/settings/homeSections';
import { useSettings } from '@/core/settings/SettingsProvider';

const MINUTE = 60_000;
const TRENDING_SECTIONS: readonly string[] = [
  'collections',
  'episodes',
  'podcasts',
  'latest',
] satisfies TrendingSection[];

/** One request for four sections. It names the enabled ones in their order. */
const trendingRead = (sections: readonly HomeSection[]) => {
  const include = sections.filter(({ id, enabled }) => enabled && TRENDING_SECTIONS.includes(id)).map(({ id }) => id);
  const options = { include: include as TrendingSection[] };
  return api.queryOptions('get', '/api/trending', { params: { query: { options } } }, { staleTime: 10 * MINUTE });
};
/** After a change of the sections, the others keep their cards until the new reply is there. */
export const useTrending = () =>
  useQuery({
    ...trendingRead(useSettings().homeSections),
    placeholderData: keepPreviousData,
    select: getTrendingLists,
  });

export const getTrendingLists = (reply: TrendingReply) => ({
  collections: reply.collections ?? [],
  episodes: reply.episodes ?? [],
  latestTranscribedEpisodes: reply.latestTranscribedEpisodes ?? [],
  podcasts: reply.podcasts ?? [],
  videos: reply.videos ?? [],
});

export const forYouRead = api.queryOptions('get', '/api/user/episodes/foryou', {}, { staleTime: 30 * MINUTE });
export const followedEpisodesRead = api.queryOptions(
  'get',
  '/api/user/episodes/followed',
  { params: { query: { options: { filter: 'All' }, page: 0, pageSize: 12 } } },
  { staleTime: 5 * MINUTE },
);
export const followedPodcastsRead = api.queryOptions(
  'get',
  '/api/user/podcasts/inf',
  { params: { query: { name: null, page: 0, pageSize: 8, sort: 'Update', type: 'All' } } },
  { staleTime: 10 * MINUTE },
);

/** Reads the visible sections and the number of exports again. Resolves when the page shows them. */
export async function refreshHome(sections: readonly HomeSection[], isSignedIn: boolean): Promise<void> {
  const keys = [trendingRead(sections), forYouRead, followedEpisodesRead, followedPodcastsRead].map(
    (read) => read.queryKey,
  );
  await Promise.all([
    ...keys.map((queryKey) => queryClient.refetchQueries({ exact: true, queryKey, type: 'active' })),
    isSignedIn && queryClient.invalidateQueries({ queryKey: getQueryKey('/api/user/episode-export-tasks/summary') }),
  ]);
  await new Promise((done) => setTimeout(done)); // React Query updates the page in a later task
}
