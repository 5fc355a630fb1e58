import { BlurTargetView } from 'expo-blur';
import { memo, useCallback, useDeferredValue, useId, useMemo, useRef, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { getEpisodeSpeakers, type SpeakerNameMap } from '@/core/content/speakers';
import { transcribedTimeToPlayingTime } from '@/core/content/timeMapping';
import { DetailSheet } from '@/features/cards/detail/DetailSheet';
import { SpeakerColorsProvider } from '@/features/cards/speakers/SpeakerColorsProvider';
import { ReadEpisodeContext } from '@/features/transcript/readEpisode';
import { useTranslation } from '@/locales/useTranslation';
import { pageLayers } from '@/ui/layers';
import { useVerticalBarEdge } from '@/ui/layout/environment';
import { OverlayHost } from '@/ui/overlay/OverlayHost';
import { EpisodeContentText } from '@/ui/reading/EpisodeContentText';
import { useSameFunctions } from '@/ui/rendering/useSameFunctions';
import { useSameWhileEqual } from '@/ui/rendering/useSameWhileEqual';
import { SideColumn } from '../beside/SideColumn';
import { useUnseenError } from '../pages/ContentError';
import { EpisodePage } from '../pages/EpisodePage';
import { EpisodePageSlots } from '../pages/pageSlots';
import type { EpisodeReading } from '../reading/useEpisodeReading';
import { EpisodeContentPager } from '../tabs/EpisodeContentPager';
import { FilledHeader } from './FilledHeader';
import type { EpisodeSection } from './episodeSections';
import type { EpisodeDetailViewProps } from './episodeViewProps';
import { useEpisodeHeader } from './useEpisodeHeader';
import { useEpisodeLayoutMode } from './useEpisodeLayoutMode';
import { useEpisodeSections } from './useEpisodeSections';
import { usePageContent } from './usePageContent';
import { useTabLayout } from './useTabLayout';

const NO_NAMES: SpeakerNameMap = {};
/** Without ads that are put in later. */
const UNCHANGED_AUDIO = { alignment: null, daiStatus: 'not-needed' } as const;

/** An episode's page, from the service or from a download: its header over pages that the listener swipes through. */
export function EpisodeDetailView({ overlays, ...view }: EpisodeDetailViewProps) {
  return (
    <>
      {/* Many replies come in while the page opens. Each is built in slices, so that the page keeps answering the finger. */}
      <EpisodeView view={useDeferredValue(view)} />
      {/* Drawn at once. A sheet that is opened again would else find its closed one still there, and stay closed. */}
      {overlays}
    </>
  );
}

const EpisodeView = memo(function EpisodeView({ view }: { view: EpisodeDetailViewProps }) {
  const { speakerNames = NO_NAMES, summary, transcriptLines } = view.reading;
  const speakers = useMemo(
    () => getEpisodeSpeakers(transcriptLines, summary?.qas ?? [], speakerNames),
    [speakerNames, summary, transcriptLines],
  );
  return (
    <ReadEpisodeContext value={useShownEpisode(view)}>
      <SpeakerColorsProvider names={speakers}>
        <HeaderAndPages {...view} />
      </SpeakerColorsProvider>
    </ReadEpisodeContext>
  );
});

function useShownEpisode({ episode, source, timing = UNCHANGED_AUDIO }: EpisodeDetailViewProps) {
  const { alignment } = timing;
  const toPlayingTime = useCallback((seconds: number) => transcribedTimeToPlayingTime(seconds, alignment), [alignment]);
  const { Id: id, IsVBR, Seq: seq } = episode;
  return useSameWhileEqual({ ...timing, id, isVBR: IsVBR === true, seq, source, toPlayingTime });
}

function HeaderAndPages(view: EpisodeDetailViewProps) {
  const { episode, textAvailable = true } = view;
  const { action: tabLayoutAction, tabLayout, tip } = useTabLayout();
  const reading = useSameFunctions(view.reading);
  const slots = useSameWhileEqual(view.pageSlots);
  const isTranscriptAvailable = textAvailable && mayHaveTranscript(reading);
  const layout = useEpisodeLayoutMode(isTranscriptAvailable);
  const header = useEpisodeHeader(episode.Id);
  const sections = useEpisodeSections({
    hasClips: slots.clipsContent != null,
    header,
    opensOnTranscript: view.start.initialLocate != null,
    tabLayout,
    textAvailable,
    transcriptSplit: layout.mode === 'transcript',
  });
  const { current, pages, selectSection } = sections;
  useUnseenError(reading.contentError === true, sections.showsTextTop);
  const content = usePageContent(view, { header, layout, sections });
  const position = useSharedValue(0);
  const blurTarget = useRef<View>(null);
  const toolsHost = `episode-vertical-bar-tools-${useId()}`;
  const description = useDescriptionSheet(episode, content.description);

  const isRestricted = slots.restrictedNotice != null;
  const renderPage = useRenderPage(reading, content, {
    isRestricted,
    toolsHost,
    // Who may not read the page needs no advice on its tabs.
    topBanner: textAvailable && !isRestricted ? tip : undefined,
  });
  // The graph is moved with the same finger.
  const isGraphInSight =
    current === 'mindmap' && content.mindmap.mindmapView.view === 'mindmap' && Boolean(reading.summary?.mindmap);
  return (
    <View style={styles.fill}>
      <EpisodePageSlots value={slots}>
        <View style={[styles.fill, layout.mode !== 'normal' && { width: layout.contentWidth }]}>
          <BlurTargetView ref={blurTarget} style={styles.fill}>
            {header.mayShowPages && (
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
            )}
          </BlurTargetView>
          <FilledHeader
            blurTarget={blurTarget}
            header={header}
            isTranscriptAvailable={isTranscriptAvailable}
            layout={layout}
            onShowDescription={description.show}
            position={position}
            sections={sections}
            tabLayoutAction={tabLayoutAction}
            view={view}
          />
          <VerticalBarTools hostName={toolsHost} />
        </View>
        <SideColumn layout={layout} reading={reading} transcript={content.transcript} />
      </EpisodePageSlots>
      {description.sheet}
    </View>
  );
}

type PageSurroundings = { isRestricted: boolean; toolsHost: string; topBanner: ReactNode };

/** Builds the pages for the pager. The function stays the same until something that the pages show has changed. */
function useRenderPage(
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

/** Where the page in sight draws its tools while a system bar stands at the side. */
function VerticalBarTools({ hostName }: { hostName: string }) {
  if (useVerticalBarEdge() === null) return null;
  return (
    <View style={styles.toolsLayer}>
      <OverlayHost name={hostName} />
    </View>
  );
}

const mayHaveTranscript = (reading: EpisodeReading): boolean =>
  reading.transcriptLines.length > 0 ||
  [reading.contentLoading, reading.transcriptLoading, reading.contentError].includes(true);

/** `show` is missing where there is no description. */
function useDescriptionSheet(episode: EpisodeRecord, text: string) {
  const { t } = useTranslation();
  const [isOpen, setOpen] = useState(false);
  const show = useCallback(() => setOpen(true), []);
  const sheet = (
    <DetailSheet
      onClose={() => setOpen(false)}
      open={isOpen}
      overline={episode.PodName}
      title={episode.Title ?? t('common.untitledEpisode')}
      wideWidth="large"
    >
      <EpisodeContentText selectable>{text}</EpisodeContentText>
    </DetailSheet>
  );
  return { sheet, show: text ? show : undefined };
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
    zIndex: pageLayers.aboveHeader,
  },
});
