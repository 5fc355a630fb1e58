import { useMemo } from 'react';
import type { EpisodeContent } from '@/core/client/records/episodes';
import { parseEpisodeSummary } from '@/core/content/episodeSummary';
import { useTranscriptLines } from '@/core/content/useTranscriptLines';

/** The two texts of one reply; the lines follow later, since a long episode has very many. */
export function useParsedContent(content: Pick<EpisodeContent, 'summary' | 'text'> | null) {
  const summary = useMemo(() => content && parseEpisodeSummary(content.summary), [content]);
  const lines = useTranscriptLines(content);
  return useMemo(() => content && { lines, summary }, [content, lines, summary]);
}
