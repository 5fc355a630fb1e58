import { useMemo } from 'react';
import { useWindowDimensions } from 'react-native';
import { episodeDescriptionToText } from '@/core/content/showNotes';
import { useTranslation } from '@/locales/useTranslation';
import { useSameWhileEqual } from '@/ui/rendering/useSameWhileEqual';
import type { TranscriptContent } from '../pages/transcriptContent';
import type { EpisodeDetailViewProps, EpisodeReading } from './episodeViewProps';
import type { EpisodeHeaderState } from './useEpisodeHeader';
import type { EpisodeLayoutMode } from './useEpisodeLayoutMode';
import type { EpisodeSectionsState } from './useEpisodeSections';
import { useMindmapContent } from './useMindmapContent';
import { useTextActions } from './useTextActions';
import { useLocateMessages, useTranscriptLocate } from './useTranscriptLocate';

type PageContentOptions = {
  header: EpisodeHeaderState;
  layout: EpisodeLayoutMode;
  reading: EpisodeReading;
  sections: EpisodeSectionsState;
};

/** What the pages show and do. Each part stays the same object until something in it changes. */
export function usePageContent(
  props: EpisodeDetailViewProps,
  { header, layout, reading, sections }: PageContentOptions,
) {
  const { alignment = null, daiStatus = 'not-needed', episode, source } = props;
  const { initialFollowPlayback = false, initialLocate = null } = props;
  const { t } = useTranslation();
  const { locate, onLocated, request } = useTranscriptLocate({ alignment, initialFollowPlayback, initialLocate });
  const onLocate = (seconds: number) => {
    if (layout.mode !== 'transcript') sections.selectSection('transcript');
    locate(seconds);
  };
  const { forSections, forTranscript, toPlayingTime } = useTextActions({ ...props, alignment, onLocate });
  useLocateMessages(episode.Id, forSections.onLocate);
  const transcript = useSameWhileEqual<TranscriptContent>({
    ...forTranscript,
    alignment,
    daiStatus,
    episodeId: episode.Id,
    isVBR: episode.IsVBR === true,
    locateRequest: request,
    onLocated,
    readingSource: source,
    seq: episode.Seq,
    toPlayingTime,
  });
  return {
    actions: forSections,
    description: useMemo(() => episodeDescriptionToText(episode.Description), [episode.Description]),
    frame: usePageFrame(header, sections.binding, layout.contentInset),
    mindmap: useMindmapContent(episode.Title ?? t('common.untitledEpisode'), header.compactHeaderHeight),
    reading,
    transcript,
  };
}

function usePageFrame(
  { collapseDistance, compactHeaderHeight, floatingTopInset, pageSpacer, snapOffsets }: EpisodeHeaderState,
  binding: EpisodeSectionsState['binding'],
  contentInset: number,
) {
  const { height } = useWindowDimensions();
  return useSameWhileEqual({
    binding,
    compactHeaderHeight,
    contentInset,
    floatingTopInset,
    minContentHeight: height + collapseDistance,
    pageSpacer,
    snapOffsets,
  });
}
