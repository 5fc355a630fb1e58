import { useCallback, useMemo, type ReactNode } from 'react';
import { useWindowDimensions } from 'react-native';
import { episodeDescriptionToText } from '@/core/content/showNotes';
import { useReadEpisode } from '@/features/transcript/readEpisode';
import { useTranslation } from '@/locales/useTranslation';
import { useSameOffer } from '@/ui/rendering/useSameOffer';
import { useSameWhileEqual } from '@/ui/rendering/useSameWhileEqual';
import { EpisodePage } from '../pages/EpisodePage';
import type { TranscriptContent } from '../pages/EpisodeTranscriptPage';
import type { EpisodeReading } from '../reading/useEpisodeReading';
import type { SectionActions } from '../sections/sectionActions';
import type { EpisodeSection } from './episodeSections';
import type { EpisodeDetailViewProps } from './episodeViewProps';
import type { EpisodeHeaderState } from './useEpisodeHeader';
import type { EpisodeLayoutMode } from './useEpisodeLayoutMode';
import type { EpisodeSectionsState } from './useEpisodeSections';
import { useMindmapContent } from './useMindmapContent';
import { useLocateMessages, useTranscriptLocate } from './useTranscriptLocate';

type PageContentOptions = { header: EpisodeHeaderState; layout: EpisodeLayoutMode; sections: EpisodeSectionsState };

/** What the pages need besides the texts. Each part stays the same object until something in it changes. */
export function usePageContent(
  { episode, start, textActions: { onCreateClip, onPlay, onShare } }: EpisodeDetailViewProps,
  { header, layout, sections }: PageContentOptions,
) {
  const { initialFollowPlayback = false, initialLocate = null } = start;
  const { t } = useTranslation();
  const { toPlayingTime } = useReadEpisode();
  const { locate, onLocated, request } = useTranscriptLocate({ initialFollowPlayback, initialLocate });
  const actions = useSameOffer<SectionActions>({
    onLocate: (seconds) => {
      if (layout.mode !== 'transcript') sections.selectSection('transcript');
      locate(seconds);
    },
    onPlay: onPlay && ((seconds) => onPlay(toPlayingTime(seconds))),
    onShare,
  });
  useLocateMessages(episode.Id, actions.onLocate);
  const transcript = useSameOffer<TranscriptContent>({
    locateRequest: request,
    onCreateClip,
    onLocated,
    onPlay,
    onShare: onShare && ((sentence, seconds) => onShare(sentence.content, seconds)),
  });
  return {
    actions,
    description: useMemo(() => episodeDescriptionToText(episode.Description), [episode.Description]),
    frame: usePageFrame(header, sections.binding, layout.contentInset),
    mindmap: useMindmapContent(episode.Title ?? t('common.untitledEpisode'), header.compactHeaderHeight),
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
  reading: EpisodeReading,
  { actions, description, frame, mindmap, transcript }: ReturnType<typeof usePageContent>,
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
