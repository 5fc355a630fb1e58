import { queryOptions, useQuery, type UseQueryResult } from '@tanstack/react-query';
import { useState } from 'react';
import { apiClient } from '@/core/client/apiClient';
import { getQueryKey } from '@/core/client/queryKeys';
import type { LanguageValue } from '@/core/client/records/common';
import type { EpisodeContent } from '@/core/client/records/episodes';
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
  return useKeptText(useQuery({ ...getEpisodeTranscriptQuery(query), enabled }), enabled ? query.episodeId : null);
}

/** A text that is read stays until its newer version is there, also if that one can't be had. */
function useKeptText(
  { data, isError, isFetching, refetch }: UseQueryResult<EpisodeContent | null>,
  name: string | null,
) {
  const [kept, keep] = useState({ data, name });
  if (data && (kept.data !== data || kept.name !== name)) keep({ data, name });
  const isKept = name !== null && name === kept.name;
  return { data: data ?? (isKept ? kept.data : undefined), isError, isFetching, refetch };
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
  const query = useQuery({
    queryKey: [...getQueryKey(path), { params }, cacheVersion],
    queryFn: ({ signal }) =>
      loadEpisodeContent({ episodeId, language, version: cacheVersion }, async () => {
        const { data } = await apiClient.GET(path, { params, signal });
        return data ?? null;
      }),
    enabled,
  });
  return useKeptText(query, enabled ? `${episodeId} ${language}` : null);
}
