import { useMemo } from 'react';
import type { EpisodeDetail } from '@/core/client/records/episodes';
import { getTranscriptCacheVersion } from '@/core/content/contentCacheVersion';
import { parseEpisodeSummary } from '@/core/content/episodeSummary';
import { readStringProperty } from '@/core/content/readProperty';
import { parseEpisodePreviewContent, parseTranscript } from '@/core/content/transcript';
import { useEpisodeTranscriptQuery } from '@/core/content/useEpisodeContent';
import type { EpisodeReading } from '../view/episodeViewProps';

/** Everything that can be read of an episode, in the languages that the listener wants. */
export function useEpisodeReading({ episode, states }: EpisodeDetail): EpisodeReading {
  const token = readStringProperty(states.extra, 'transcriptToken');
  const contentVersion = readStringProperty(states.extra, 'contentVersion');
  const transcript = useEpisodeTranscriptQuery({
    cacheVersion: getTranscriptCacheVersion({ contentVersion, transcriptToken: token }),
    enabled: token !== null,
    episodeId: episode.Id,
    token,
  });
  const content = transcript.data;
  const preview = useMemo(
    () => (states.state === 'not-login' ? parseEpisodePreviewContent(states.extra.previewContent) : null),
    [states],
  );
  const summary = useMemo(() => (content ? parseEpisodeSummary(content.summary) : null), [content]);
  const transcriptLines = useMemo(() => (content ? parseTranscript(content.text) : []), [content]);
  return {
    contentError: token !== null && transcript.isError,
    contentLoaded: content != null,
    contentLoading: token !== null && !content && transcript.isFetching,
    language: 'Original',
    summary: content ? summary : (preview?.summary ?? null),
    transcriptLines: content ? transcriptLines : (preview?.transcriptLines ?? []),
  };
}
