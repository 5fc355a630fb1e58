import { useCallback, useMemo, type ReactNode } from 'react';
import { useWindowDimensions } from 'react-native';
import { episodeDescriptionToText } from '@/core/content/showNotes';
import { useTranslation } from '@/locales/useTranslation';
import { useSameWhileEqual } from '@/ui/rendering/useSameWhileEqual';
import { EpisodePage } from '../pages/EpisodePage';
import type { TranscriptContent } from '../pages/transcriptContent';
import type { EpisodeSection } from './episodeSections';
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
  const { episode, initialFollowPlayback = false, initialLocate = null } = props;
  const { t } = useTranslation();
  const { locate, onLocated, request } = useTranscriptLocate({ initialFollowPlayback, initialLocate });
  const onLocate = (seconds: number) => {
    if (layout.mode !== 'transcript') sections.selectSection('transcript');
    locate(seconds);
  };
  const { forSections, forTranscript } = useTextActions({ ...props, onLocate });
  useLocateMessages(episode.Id, forSections.onLocate);
  const transcript = useSameWhileEqual<TranscriptContent>({
    ...forTranscript,
    locateRequest: request,
    onLocated,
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

type PageSurroundings = { isRestricted: boolean; toolsHost: string; topBanner: ReactNode };

/** Builds the pages for the pager. The function stays the same until something that the pages show has changed. */
export function useRenderPage(
  { actions, description, frame, mindmap, reading, transcript }: ReturnType<typeof usePageContent>,
  { isRestricted, toolsHost, topBanner }: PageSurroundings,
) {
  return useCallback(
    (section: EpisodeSection, isSelected: boolean) => (
      <EpisodePage
        actions={actions}
        description={description}
        frame={frame}
        isRestricted={isRestricted}
        isSelected={isSelected}
        mindmap={section === 'mindmap' ? mindmap : undefined}
        reading={reading}
        section={section}
        toolsHost={isSelected ? toolsHost : null}
        topBanner={topBanner}
        transcript={section === 'transcript' ? transcript : undefined}
      />
    ),
    [actions, description, frame, isRestricted, mindmap, reading, toolsHost, topBanner, transcript],
  );
}
