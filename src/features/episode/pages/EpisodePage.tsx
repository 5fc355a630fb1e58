import { Fragment, memo, useContext, type ReactNode } from 'react';
import { View } from 'react-native';
import { TextContentSkeleton } from '@/ui/placeholders/TextContentSkeleton';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { spacing } from '@/ui/theme';
import { EpisodeChaptersSection } from '../sections/chapters/EpisodeChaptersSection';
import { EpisodeHighlightsSection } from '../sections/chapters/EpisodeHighlightsSection';
import { EpisodeClassicSummarySection } from '../sections/EpisodeClassicSummarySection';
import { EpisodeKeywordsSection } from '../sections/EpisodeKeywordsSection';
import { EpisodeShownotesSection } from '../sections/EpisodeShownotesSection';
import { EpisodeOverviewSection } from '../sections/overview/EpisodeOverviewSection';
import type { SectionActions } from '../sections/sectionActions';
import type { EpisodeSection } from '../view/episodeSections';
import type { EpisodeReading } from '../view/episodeViewProps';
import { EpisodeScrollPage, type EpisodePageFrame } from './EpisodeScrollPage';
import { EpisodePageSlots } from './pageSlots';
import { RestrictedContentFooter } from './RestrictedContentFooter';

export type EpisodePageProps = {
  section: EpisodeSection;
  isSelected: boolean;
  frame: EpisodePageFrame & { contentInset: number; pageSpacer: number };
  actions: SectionActions;
  description: string;
  reading: EpisodeReading;
  topBanner?: ReactNode;
};

/** One page of an episode. It renders when what it shows has changed, and not when the header moves. */
export const EpisodePage = memo(function EpisodePage(props: EpisodePageProps) {
  const { frame, isSelected, reading, section } = props;
  const { contentInset, pageSpacer, ...pageFrame } = frame;
  return (
    <EpisodeScrollPage {...pageFrame} active={isSelected} contentInset={contentInset} name={section}>
      <PageLead pageSpacer={pageSpacer} reading={reading} section={section} />
      <SectionBody {...props} />
      <PageEnd reading={reading} section={section} />
    </EpisodeScrollPage>
  );
});

type PartProps = { reading: EpisodeReading; section: EpisodeSection };

/** What stands before the text: room for the open header, notices, and what takes the text's place until it is there. */
export function PageLead({ pageSpacer, reading, section }: PartProps & { pageSpacer: number }) {
  const { notice } = useContext(EpisodePageSlots);
  const showsReading = section !== 'shownotes' && section !== 'clips';
  const isLoading = reading.contentLoading || (section === 'transcript' && reading.transcriptLoading);
  return (
    <>
      <View style={{ height: pageSpacer }} />
      {notice}
      {showsReading && isLoading && <TextContentSkeleton lines={section === 'transcript' ? 12 : 8} />}
      {showsReading && reading.contentError && <QueryFeedback error onRetry={reading.onRetryContent} />}
    </>
  );
}

export function PageEnd({ reading, section }: PartProps) {
  const { restrictedNotice } = useContext(EpisodePageSlots);
  if (restrictedNotice == null || section === 'shownotes') return null;
  return (
    <RestrictedContentFooter fade={hasText(section, reading)} parentGap={spacing.lg}>
      {restrictedNotice}
    </RestrictedContentFooter>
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
  const { clipsContent } = useContext(EpisodePageSlots);
  const { speakerNames, summary, translationSummary: translation = null } = reading;
  if (section === 'shownotes') return <EpisodeShownotesSection content={description} />;
  if (section === 'clips') return <Fragment>{clipsContent}</Fragment>;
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
          toPlayingTime={actions.toPlayingTime}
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
