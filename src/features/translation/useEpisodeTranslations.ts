import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { api } from '@/core/client/apiClient';
import { sendChange } from '@/core/client/lostAnswers';
import { queryClient } from '@/core/client/queryClient';
import { getQueryKey, readAgain } from '@/core/client/queryKeys';
import type { LanguageValue } from '@/core/client/records/common';
import type { TranslationStatusMap } from '@/core/client/records/episodes';
import { useSameFunctions } from '@/ui/rendering/useSameFunctions';

export type TranslationStatus = NonNullable<TranslationStatusMap[LanguageValue]>;

const POLL_INTERVAL_MS = 3000;

export const isTranslationInProgress = (translation: TranslationStatus | null | undefined): boolean =>
  translation != null && translation.status !== 'done' && translation.status !== 'failed';

/** Done or under way: there is nothing to ask for. */
const isThere = (translation: TranslationStatus | null | undefined): boolean =>
  translation != null && translation.status !== 'failed';

/** Which translations an episode has, followed while the service works on one, and how to ask for another. */
export function useEpisodeTranslations({ enabled, episodeId }: { enabled: boolean; episodeId: string }) {
  const read = api.queryOptions('get', '/api/no-auth/episodes/{episodeId}/translations', {
    params: { path: { episodeId } },
  });
  const { data, isError, isPending, refetch } = useQuery({
    ...read,
    enabled: enabled && episodeId !== '',
    refetchInterval: ({ state }) =>
      Object.values(state.data ?? {}).some(isTranslationInProgress) ? POLL_INTERVAL_MS : false,
  });
  const request = api.useMutation('post', '/api/episodes/{episodeId}/translations/{lang}');
  const [requestingLanguage, setRequestingLanguage] = useState<LanguageValue | null>(null);

  const { requestTranslation } = useSameFunctions({
    /** Does nothing for a language that is there or under way; throws when the service can't be asked. */
    requestTranslation: async (lang: LanguageValue) => {
      const known = data?.[lang];
      if (episodeId === '' || isThere(known)) return;
      setRequestingLanguage(lang);
      try {
        await sendChange(
          () => request.mutateAsync({ params: { path: { episodeId, lang } } }),
          async () => isThere((await refetch()).data?.[lang]),
        );
        // In progress, until the next read tells more.
        queryClient.setQueryData<TranslationStatusMap>(read.queryKey, (known) => ({
          ...known,
          [lang]: { status: 'waiting' },
        }));
        await readAgain(queryClient, getQueryKey('/api/no-auth/episodes/{episodeId}/translations'));
      } finally {
        setRequestingLanguage(null);
      }
    },
  });
  return {
    data,
    isError,
    isPending,
    isRequesting: requestingLanguage !== null,
    refetch,
    requestingLanguage,
    requestTranslation,
  };
}
