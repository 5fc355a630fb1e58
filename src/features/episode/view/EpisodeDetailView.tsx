import { BlurTargetView } from 'expo-blur';
import { memo, useCallback, useDeferredValue, useId, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { getEpisodeSpeakers, type SpeakerNameMap } from '@/core/content/speakers';
import { DetailSheet } from '@/features/cards/detail/DetailSheet';
import { SpeakerColorsProvider } from '@/features/cards/speakers/SpeakerColorsProvider';
import type { ActionSheetAction } from '@/ui/controls/ActionSheet';
import { useVerticalBarEdge } from '@/ui/layout/environment';
import { OverlayHost } from '@/ui/overlay/OverlayHost';
import { EpisodeContentText } from '@/ui/reading/EpisodeContentText';
import { useLatestCallbacks } from '@/ui/rendering/useLatestCallbacks';
import { useSameWhileEqual } from '@/ui/rendering/useSameWhileEqual';
import { SideColumn } from '../beside/SideColumn';
import { EpisodePage } from '../pages/EpisodePage';
import { EpisodePageSlots } from '../pages/pageSlots';
import { EpisodeContentPager } from '../tabs/EpisodeContentPager';
import { EpisodeHeader } from './EpisodeHeader';
import type { EpisodeSection } from './episodeSections';
import { EpisodeTabs } from './EpisodeTabs';
import type { EpisodeActionGroups, EpisodeDetailViewProps, EpisodeReading } from './episodeViewProps';
import { HeaderSlotsContext, type HeaderSlots } from './headerSlots';
import { useEpisodeHeader } from './useEpisodeHeader';
import { useEpisodeLayoutMode } from './useEpisodeLayoutMode';
import { useEpisodeSections } from './useEpisodeSections';
import { useHeaderActions } from './useHeaderActions';
import { usePageContent } from './usePageContent';
import { useTabLayout } from './useTabLayout';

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
  const { clipsContent, clipsCount, episode, notice, overlays, restrictedNotice, textAvailable = true } = props;
  const { action: tabLayoutAction, tabLayout, tip } = useTabLayout();
  const reading = useSameWhileEqual(pickReading(props));
  const isTranscriptAvailable = textAvailable && mayHaveTranscript(reading);
  const layout = useEpisodeLayoutMode(isTranscriptAvailable);
  const header = useEpisodeHeader(episode.Id);
  const sections = useEpisodeSections({
    hasClips: clipsContent != null,
    header,
    opensOnTranscript: props.initialLocate != null,
    tabLayout,
    textAvailable,
    transcriptSplit: layout.mode === 'transcript',
  });
  const { current, pages, selectSection } = sections;
  const content = usePageContent(props, { header, layout, reading, sections });
  const slots = useSameWhileEqual({ clipsContent, notice, restrictedNotice });
  const position = useSharedValue(0);
  const blurTarget = useRef<View>(null);
  const verticalBarEdge = useVerticalBarEdge();
  const toolsHost = `episode-vertical-bar-tools-${useId()}`;
  const [isDescriptionOpen, setDescriptionOpen] = useState(false);
  const { showDescription } = useLatestCallbacks({ showDescription: () => setDescriptionOpen(true) });

  const { actions, description, frame, mindmap, transcript } = content;
  const isRestricted = restrictedNotice != null;
  // Who may not read the page needs no advice on its tabs.
  const topBanner = textAvailable && !isRestricted ? tip : undefined;
  const renderPage = useCallback(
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
  // The graph is moved with the same finger.
  const isGraphInSight =
    current === 'mindmap' && mindmap.mindmapView.view === 'mindmap' && Boolean(reading.summary?.mindmap);
  const headerActions = useHeaderActions(props);
  const { moreActionGroups } = props;
  const headerSlots: HeaderSlots = {
    compactPlayButton: props.compactPlayButton,
    moreActionGroups: textAvailable ? addToFirstGroup(moreActionGroups, tabLayoutAction) : moreActionGroups,
    playButton: props.playButton,
    stateBadges: props.stateBadges,
    tabs: (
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
    ),
  };

  return (
    <View style={styles.fill}>
      <EpisodePageSlots value={slots}>
        <View style={layout.mode === 'normal' ? styles.fill : { width: layout.contentWidth }}>
          <BlurTargetView ref={blurTarget} style={styles.fill}>
            <EpisodeContentPager
              key={pages.join('|')}
              onDragStart={sections.syncInactivePages}
              onSelect={selectSection}
              pages={pages}
              position={position}
              renderPage={renderPage}
              scrollEnabled={!isGraphInSight}
              selected={current}
            />
          </BlurTargetView>
          <HeaderSlotsContext value={headerSlots}>
            <EpisodeHeader
              actions={headerActions}
              blurTarget={blurTarget}
              episode={episode}
              header={header}
              onShowDescription={description ? showDescription : undefined}
            />
          </HeaderSlotsContext>
          {verticalBarEdge !== null && (
            <View style={styles.toolsLayer}>
              <OverlayHost name={toolsHost} />
            </View>
          )}
        </View>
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

const mayHaveTranscript = (reading: EpisodeReading): boolean =>
  reading.transcriptLines.length > 0 ||
  [reading.contentLoading, reading.transcriptLoading, reading.contentError].includes(true);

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

function addToFirstGroup([first = [], ...others]: EpisodeActionGroups, entry: ActionSheetAction): EpisodeActionGroups {
  return [[...first, entry], ...others];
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
