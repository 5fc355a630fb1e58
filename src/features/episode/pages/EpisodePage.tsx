import { memo, type ReactNode } from 'react';
import type { SharedValue } from 'react-native-reanimated';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { TextContentSkeleton } from '@/ui/skeleton/TextContentSkeleton';
import { spacing } from '@/ui/theme';
import { EpisodeChaptersSection } from '../sections/chapters/EpisodeChaptersSection';
import { EpisodeHighlightsSection } from '../sections/chapters/EpisodeHighlightsSection';
import { EpisodeClassicSummarySection } from '../sections/EpisodeClassicSummarySection';
import { EpisodeKeywordsSection } from '../sections/EpisodeKeywordsSection';
import { EpisodeShownotesSection } from '../sections/EpisodeShownotesSection';
import { EpisodeOverviewSection } from '../sections/overview/EpisodeOverviewSection';
import type { SectionActions } from '../sections/sectionActions';
import { hasReading, type EpisodeSection } from '../view/episodeSections';
import type { EpisodeReading } from '../reading/useEpisodeReading';
import { ContentError } from './ContentError';
import { EpisodeMindmapPage, type MindmapContent } from './EpisodeMindmapPage';
import { EpisodeScrollPage, type EpisodePageFrame } from './EpisodeScrollPage';
import { EpisodeTranscriptPage, type TranscriptContent } from './EpisodeTranscriptPage';
import { ClipsSlot, PageNotice, RestrictedEnd } from './pageSlots';

type EpisodePageProps = {
  section: EpisodeSection;
  isSelected: boolean;
  frame: EpisodePageFrame & {
    compactHeaderHeight: number;
    contentInset: number;
    floatingTopInset: SharedValue<number>;
    pageSpacer: number;
  };
  actions: SectionActions;
  description: string;
  reading: EpisodeReading;
  topBanner?: ReactNode;
  /** The pages end with why the listener may read only a part. */
  isRestricted: boolean;
  /** For these pages alone. */
  mindmap?: MindmapContent;
  transcript?: TranscriptContent;
  /** Where floating tools go that stand beside a vertical system bar. */
  toolsHost: string | null;
};

/** One page of an episode. It renders when what it shows has changed, and not when the header moves. */
export const EpisodePage = memo(function EpisodePage(props: EpisodePageProps) {
  const { frame, isSelected, mindmap, reading, section, toolsHost, transcript } = props;
  if (transcript && reading.transcriptLines.length > 0) {
    // Another text is another list: it opens where that text was left.
    return (
      <EpisodeTranscriptPage
        content={transcript}
        frame={frame}
        isSelected={isSelected}
        key={reading.language}
        reading={reading}
        toolsHost={toolsHost}
      />
    );
  }
  const lead = <PageLead pageSpacer={frame.pageSpacer} reading={reading} section={section} />;
  const end = section !== 'shownotes' && <RestrictedEnd fade={hasText(section, reading)} parentGap={spacing.lg} />;
  if (mindmap) {
    const outline = reading.summary?.mindmap ?? null;
    return (
      <EpisodeMindmapPage
        {...mindmap}
        footer={end}
        frame={frame}
        header={
          <>
            {lead}
            {!reading.summary && <SectionBody {...props} />}
          </>
        }
        isSelected={isSelected}
        markdown={outline === '' && props.isRestricted ? null : outline}
        onLocate={props.actions.onLocate}
        toolsHost={toolsHost}
        translationMarkdown={reading.translationSummary?.mindmap || null}
      />
    );
  }
  const { binding, contentInset, minContentHeight, snapOffsets } = frame;
  return (
    <EpisodeScrollPage
      active={isSelected}
      binding={binding}
      contentInset={contentInset}
      minContentHeight={minContentHeight}
      name={section}
      snapOffsets={snapOffsets}
    >
      {lead}
      <SectionBody {...props} />
      {end}
    </EpisodeScrollPage>
  );
});

type PartProps = { reading: EpisodeReading; section: EpisodeSection };

/** What stands before the text: room for the open header, notices, and what takes the text's place until it is there. */
function PageLead({ pageSpacer, reading, section }: PartProps & { pageSpacer: number }) {
  const showsReading = hasReading(section);
  const isLoading = reading.contentLoading || (section === 'transcript' && reading.transcriptLoading);
  return (
    <>
      <PageNotice pageSpacer={pageSpacer} />
      {showsReading && isLoading && <TextContentSkeleton lines={section === 'transcript' ? 12 : 8} />}
      {showsReading && <ContentError contentError={reading.contentError} onRetryContent={reading.onRetryContent} />}
    </>
  );
}

function hasText(section: EpisodeSection, { summary }: EpisodeReading): boolean {
  if (!summary) return false;
  switch (section) {
    case 'overview':
    case 'summary':
      return true;
    case 'chapters':
      return summary.chapters.length > 0 || summary.highlights.length > 0;
    case 'mindmap':
      return summary.mindmap !== '';
    case 'keywords':
    case 'highlights':
      return summary[section].length > 0;
    default:
      return false;
  }
}

function SectionBody({ actions, description, reading, section, topBanner }: EpisodePageProps) {
  const { speakerNames, summary, translationSummary: translation = null } = reading;
  if (section === 'shownotes') return <EpisodeShownotesSection content={description} />;
  if (section === 'clips') return <ClipsSlot />;
  if (!summary || section === 'transcript' || section === 'mindmap') {
    return reading.contentLoaded && !reading.transcriptLoading ? <QueryFeedback /> : null;
  }
  switch (section) {
    case 'overview':
      return (
        <EpisodeOverviewSection
          content={summary}
          speakerNames={speakerNames}
          topBanner={topBanner}
          translation={translation}
        />
      );
    case 'chapters':
      return <EpisodeChaptersSection {...actions} content={summary} translation={translation} />;
    case 'summary':
      return (
        <EpisodeClassicSummarySection
          content={summary}
          onLocate={actions.onLocate}
          onPlay={actions.onPlay}
          speakerNames={speakerNames}
          translation={translation}
        />
      );
    case 'keywords':
      return <EpisodeKeywordsSection keywords={summary.keywords} translationKeywords={translation?.keywords} />;
    case 'highlights':
      return (
        <EpisodeHighlightsSection
          {...actions}
          highlights={summary.highlights}
          translationHighlights={translation?.highlights}
        />
      );
  }
}
