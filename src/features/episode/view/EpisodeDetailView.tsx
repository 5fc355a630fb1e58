import { BlurTargetView } from 'expo-blur';
import { memo, useCallback, useDeferredValue, useId, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { episodeDescriptionToText } from '@/core/content/showNotes';
import { getEpisodeSpeakers, type SpeakerNameMap } from '@/core/content/speakers';
import { DetailSheet } from '@/features/cards/detail/DetailSheet';
import { SpeakerColorsProvider } from '@/features/cards/speakers/SpeakerColorsProvider';
import type { ActionSheetAction } from '@/ui/controls/ActionSheet';
import { useVerticalBarEdge } from '@/ui/layout/environment';
import { OverlayHost } from '@/ui/overlay/OverlayHost';
import { EpisodeContentText } from '@/ui/reading/EpisodeContentText';
import { useSameWhileEqual } from '@/ui/useSameWhileEqual';
import { SideColumn } from '../beside/SideColumn';
import { EpisodePage } from '../pages/EpisodePage';
import type { EpisodePageFrame } from '../pages/EpisodeScrollPage';
import { EpisodePageSlots } from '../pages/pageSlots';
import type { TranscriptContent } from '../pages/transcriptContent';
import { EpisodeContentPager } from '../tabs/EpisodeContentPager';
import { EpisodeHeader } from './EpisodeHeader';
import type { EpisodeSection } from './episodeSections';
import { EpisodeTabs } from './EpisodeTabs';
import type { EpisodeDetailViewProps, EpisodeHeaderActions, EpisodeReading } from './episodeViewProps';
import { useEpisodeHeader, type EpisodeHeaderState } from './useEpisodeHeader';
import { useEpisodeLayoutMode } from './useEpisodeLayoutMode';
import { useEpisodeSections } from './useEpisodeSections';
import { useMindmapContent } from './useMindmapContent';
import { useTabLayout } from './useTabLayout';
import { useTextActions } from './useTextActions';
import { useLocateMessages, useTranscriptLocate } from './useTranscriptLocate';

const NO_NAMES: SpeakerNameMap = {};

/** An episode's page, from the service or from a download: its header over pages that the listener swipes through. */
export function EpisodeDetailView(props: EpisodeDetailViewProps) {
  // Many replies come in while the page opens. Each is built in slices, so that the page keeps answering the finger.
  return <EpisodeView view={useDeferredValue(props)} />;
}

const EpisodeView = memo(function EpisodeView({ view }: { view: EpisodeDetailViewProps }) {
  const { speakerNames = NO_NAMES, summary, transcriptLines } = view;
  const speakers = useMemo(
    () => getEpisodeSpeakers(transcriptLines, summary?.qas ?? [], speakerNames),
    [speakerNames, summary, transcriptLines],
  );
  return (
    <SpeakerColorsProvider names={speakers}>
      <HeaderAndPages {...view} />
    </SpeakerColorsProvider>
  );
});

function HeaderAndPages(props: EpisodeDetailViewProps) {
  const { alignment = null, clipsContent, clipsCount, episode, notice, overlays, restrictedNotice } = props;
  const { initialFollowPlayback = false, initialLocate = null, textAvailable = true } = props;
  const { t } = useTranslation();
  const { action: tabLayoutAction, tabLayout, tip } = useTabLayout();
  const reading = useSameWhileEqual(pickReading(props));
  const isTranscriptAvailable =
    textAvailable &&
    (reading.transcriptLines.length > 0 ||
      [reading.contentLoading, reading.transcriptLoading, reading.contentError].includes(true));
  const layout = useEpisodeLayoutMode(isTranscriptAvailable);
  const header = useEpisodeHeader(episode.Id);
  const sections = useEpisodeSections({
    hasClips: clipsContent != null,
    header,
    opensOnTranscript: initialLocate !== null,
    tabLayout,
    textAvailable,
    transcriptSplit: layout.mode === 'transcript',
  });
  const { current, pages, selectSection } = sections;

  const { locate, onLocated, request } = useTranscriptLocate({ alignment, initialFollowPlayback, initialLocate });
  const onLocate = (seconds: number) => {
    if (layout.mode !== 'transcript') selectSection('transcript');
    locate(seconds);
  };
  const { forSections, forTranscript, toPlayingTime } = useTextActions({ ...props, alignment, onLocate });
  useLocateMessages(episode.Id, forSections.onLocate);
  const transcript = useSameWhileEqual<TranscriptContent>({
    ...forTranscript,
    alignment,
    daiStatus: props.daiStatus ?? 'not-needed',
    episodeId: episode.Id,
    isVBR: episode.IsVBR === true,
    locateRequest: request,
    onLocated,
    readingSource: props.source,
    seq: episode.Seq,
    toPlayingTime,
  });

  const mindmap = useMindmapContent(episode.Title ?? t('common.untitledEpisode'), header.compactHeaderHeight);
  const isGraphInSight =
    current === 'mindmap' && mindmap.mindmapView.view === 'mindmap' && Boolean(reading.summary?.mindmap);
  const verticalBarEdge = useVerticalBarEdge();
  const toolsHost = `episode-vertical-bar-tools-${useId()}`;
  const frame = usePageFrame(header, sections.binding, layout.contentInset);
  const slots = useSameWhileEqual({ clipsContent, notice, restrictedNotice });
  const description = useMemo(() => episodeDescriptionToText(episode.Description), [episode.Description]);
  const [isDescriptionOpen, setDescriptionOpen] = useState(false);
  const position = useSharedValue(0);
  const blurTarget = useRef<View>(null);

  // Who may not read the page needs no advice on its tabs.
  const canShowTip = textAvailable && restrictedNotice == null;

  const renderPage = useCallback(
    (section: EpisodeSection, isSelected: boolean) => (
      <EpisodePage
        actions={forSections}
        description={description}
        frame={frame}
        isSelected={isSelected}
        mindmap={section === 'mindmap' ? mindmap : undefined}
        reading={reading}
        section={section}
        toolsHost={isSelected ? toolsHost : null}
        topBanner={canShowTip ? tip : undefined}
        transcript={section === 'transcript' ? transcript : undefined}
      />
    ),
    [canShowTip, description, forSections, frame, mindmap, reading, tip, toolsHost, transcript],
  );

  return (
    <View style={styles.fill}>
      <View style={layout.mode === 'normal' ? styles.fill : { width: layout.contentWidth }}>
        <BlurTargetView ref={blurTarget} style={styles.fill}>
          <EpisodePageSlots value={slots}>
            <EpisodeContentPager
              key={pages.join('|')}
              onDragStart={sections.syncInactivePages}
              onSelect={selectSection}
              pages={pages}
              position={position}
              renderPage={renderPage}
              // The graph is moved with the same finger.
              scrollEnabled={!isGraphInSight}
              selected={current}
            />
          </EpisodePageSlots>
        </BlurTargetView>
        <EpisodeHeader
          actions={textAvailable ? withMenuEntry(props, tabLayoutAction) : props}
          blurTarget={blurTarget}
          episode={episode}
          header={header}
          onShowDescription={description ? () => setDescriptionOpen(true) : undefined}
          tabs={
            <EpisodeTabs
              clipsCount={clipsCount}
              current={current}
              header={header}
              isTranscriptAvailable={isTranscriptAvailable}
              layout={layout}
              onSelect={selectSection}
              pages={pages}
              position={position}
            />
          }
        />
        {verticalBarEdge !== null && (
          <View style={styles.toolsLayer}>
            <OverlayHost name={toolsHost} />
          </View>
        )}
      </View>
      <EpisodePageSlots value={slots}>
        <SideColumn layout={layout} reading={reading} transcript={transcript} />
      </EpisodePageSlots>
      <DescriptionSheet
        episode={episode}
        isOpen={isDescriptionOpen}
        onClose={() => setDescriptionOpen(false)}
        text={description}
      />
      {overlays}
    </View>
  );
}

function pickReading(props: EpisodeDetailViewProps): EpisodeReading {
  const { contentError, contentLoaded, contentLoading, language, onRetryContent, speakerNames, summary } = props;
  const { transcriptLines, transcriptLoading, translationLines, translationSummary } = props;
  return {
    contentError,
    contentLoaded,
    contentLoading,
    language,
    onRetryContent,
    speakerNames,
    summary,
    transcriptLines,
    transcriptLoading,
    translationLines,
    translationSummary,
  };
}

function usePageFrame(
  { collapseDistance, compactHeaderHeight, floatingTopInset, pageSpacer, snapOffsets }: EpisodeHeaderState,
  binding: EpisodePageFrame['binding'],
  contentInset: number,
) {
  const { height } = useWindowDimensions();
  return useMemo(
    () => ({
      binding,
      compactHeaderHeight,
      contentInset,
      floatingTopInset,
      minContentHeight: height + collapseDistance,
      pageSpacer,
      snapOffsets,
    }),
    [binding, collapseDistance, compactHeaderHeight, contentInset, floatingTopInset, height, pageSpacer, snapOffsets],
  );
}

function withMenuEntry(actions: EpisodeHeaderActions, entry: ActionSheetAction): EpisodeHeaderActions {
  const [first = [], ...others] = actions.moreActionGroups;
  return { ...actions, moreActionGroups: [[...first, entry], ...others] };
}

type DescriptionSheetProps = { episode: EpisodeRecord; isOpen: boolean; onClose: () => void; text: string };

function DescriptionSheet({ episode, isOpen, onClose, text }: DescriptionSheetProps) {
  const { t } = useTranslation();
  return (
    <DetailSheet
      onClose={onClose}
      open={isOpen}
      overline={episode.PodName}
      title={episode.Title ?? t('common.untitledEpisode')}
      wideWidth="large"
    >
      <EpisodeContentText selectable>{text}</EpisodeContentText>
    </DetailSheet>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  /** Over the header. */
  toolsLayer: {
    bottom: 0,
    left: 0,
    pointerEvents: 'box-none',
    position: 'absolute',
    right: 0,
    top: 0,
    zIndex: 501,
  },
});
