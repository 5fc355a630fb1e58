import { useEffect, useState } from 'react';
import { useQuery } from '@tanstack/react-query';
import type { TranscriptLine } from '@/core/client/records/episodes';
import { useSettings } from '@/core/settings/SettingsProvider';
import { useParsedContent } from '@/features/episode/reading/useParsedContent';
import type { EpisodeReading } from '@/features/episode/reading/useEpisodeReading';
import type { ReadingLanguage } from '@/features/translation/TranslationSheetContent';
import type { OfflineEpisode } from '@/media-services/offline/offlineRecords';
import { readStoredText } from '@/media-services/offline/readStoredText';
import { pickStoredTexts } from './storedTexts';

const NO_LINES: TranscriptLine[] = [];

/** What can be read of a download, in the language that the listener reads. */
export function useStoredReading(entry: OfflineEpisode) {
  const { autoTranslation, translationOnly } = useSettings();
  const [chosen, choose] = useState<ReadingLanguage | null>(null);
  const { besidePath, language, path } = pickStoredTexts(entry, { autoTranslation, chosen, translationOnly });
  const { data, isError, isFetching, refetch } = useQuery({
    queryKey: ['stored-text', path, besidePath],
    queryFn: () => Promise.all([path, besidePath].map((each) => (each === null ? null : readStoredText(each)))),
    enabled: path !== null,
    gcTime: 0,
    retry: false,
    staleTime: Infinity,
  });
  // A running download may replace the files. An unchanged text stays the same object, so the page isn't drawn again.
  useEffect(() => void refetch(), [entry.updatedAt, refetch]);
  const shown = useParsedContent(data?.[0] ?? null);
  const beside = useParsedContent(data?.[1] ?? null);
  const reading: EpisodeReading = {
    contentError: isError && !data && !isFetching,
    contentLoaded: shown !== null,
    contentLoading: isFetching && !data,
    language,
    onRetryContent: () => void refetch(),
    summary: shown?.summary ?? null,
    transcriptLines: shown?.lines ?? NO_LINES,
    transcriptLoading: shown !== null && shown.lines === null,
    translationLines: beside?.lines ?? null,
    translationSummary: beside?.summary ?? null,
  };
  return { choose, language, reading };
}
