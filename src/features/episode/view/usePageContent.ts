import { useMemo } from 'react';
import { useWindowDimensions } from 'react-native';
import { episodeDescriptionToText } from '@/core/content/showNotes';
import { useReadEpisode } from '@/features/transcript/readEpisode';
import { useTranslation } from '@/locales/useTranslation';
import { useSameFunctions } from '@/ui/rendering/useSameFunctions';
import { useSameWhileEqual } from '@/ui/rendering/useSameWhileEqual';
import type { TranscriptContent } from '../pages/EpisodeTranscriptPage';
import type { SectionActions } from '../sections/sectionActions';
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
  const actions = useSameFunctions<SectionActions>({
    onLocate: (seconds) => {
      if (layout.mode !== 'transcript') sections.selectSection('transcript');
      locate(seconds);
    },
    onPlay: onPlay && ((seconds) => onPlay(toPlayingTime(seconds))),
    onShare,
  });
  useLocateMessages(episode.Id, actions.onLocate);
  const transcript = useSameFunctions<TranscriptContent>({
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
