import { useMemo } from 'react';
import { api } from '@/core/client/apiClient';
import type { TranscriptLine } from '@/core/client/records/episodes';
import type { EpisodeSummary } from '@/core/content/episodeSummary';
import type { SpeakerNameMap } from '@/core/content/speakers';

/** Names for "Speaker 1" and the like; asked for only where a text has such labels. */
export function useSpeakerNames(
  episodeId: string,
  lines: TranscriptLine[],
  summary: EpisodeSummary | null,
): SpeakerNameMap | undefined {
  const hasLabels = useMemo(() => {
    const isLabel = (speaker: string | undefined) => speaker?.startsWith('Speaker') === true;
    return (
      lines.some((line) => isLabel(line.speaker)) ||
      (summary?.qas ?? []).some((qa) => isLabel(qa.questionSpeaker) || isLabel(qa.answerSpeaker))
    );
  }, [lines, summary]);
  const { data } = api.useQuery(
    'get',
    '/api/no-auth/episodes/{episodeId}/speakers',
    { params: { path: { episodeId } } },
    { enabled: hasLabels },
  );
  return data?.speakers ?? undefined;
}
