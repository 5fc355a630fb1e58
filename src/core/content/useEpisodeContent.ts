import { queryOptions, useQuery } from '@tanstack/react-query';
import { apiClient } from '@/core/client/apiClient';
import { getQueryKey } from '@/core/client/queryKeys';
import type { LanguageValue } from '@/core/client/records/common';
import { loadEpisodeContent } from './contentCache';

type ContentQuery = {
  /** Part of the query key, so that a new text is loaded again. */
  cacheVersion: string | null;
  enabled: boolean;
  episodeId: string;
};

type TranscriptQuery = Omit<ContentQuery, 'enabled'> & { token: string | null };

/** The episode's transcript and summary in its own language. A preview has no token. */
export function useEpisodeTranscriptQuery({ enabled, ...query }: TranscriptQuery & { enabled: boolean }) {
  return useQuery({ ...getEpisodeTranscriptQuery(query), enabled });
}

export function getEpisodeTranscriptQuery({ cacheVersion, episodeId, token }: TranscriptQuery) {
  const path = '/api/no-auth/episodes/{episodeId}/transcripts';
  const params = { path: { episodeId }, query: { token, unzip: true as const } };
  return queryOptions({
    queryKey: [...getQueryKey(path), { params }, cacheVersion],
    queryFn: ({ signal }) =>
      loadEpisodeContent({ episodeId, version: cacheVersion }, async () => {
        const { data } = await apiClient.GET(path, { params, signal });
        return data ?? null;
      }),
  });
}

/** The episode's transcript and summary in another language. */
export function useEpisodeTranslationQuery({
  cacheVersion,
  enabled,
  episodeId,
  language,
}: ContentQuery & { language: LanguageValue }) {
  const path = '/api/no-auth/episodes/{episodeId}/translations/{lang}';
  const params = { path: { episodeId, lang: language }, query: { unzip: true as const } };
  return useQuery({
    queryKey: [...getQueryKey(path), { params }, cacheVersion],
    queryFn: ({ signal }) =>
      loadEpisodeContent({ episodeId, language, version: cacheVersion }, async () => {
        const { data } = await apiClient.GET(path, { params, signal });
        return data ?? null;
      }),
    enabled,
  });
}
