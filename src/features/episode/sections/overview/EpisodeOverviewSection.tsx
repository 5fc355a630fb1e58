import { memo, type ReactNode } from 'react';
import { View } from 'react-native';
import type { EpisodeSummary } from '@/core/content/episodeSummary';
import type { SpeakerNameMap } from '@/core/content/speakers';
import { useTranslation } from '@/locales/useTranslation';
import { episodeSectionSharedStyles as shared } from '@/ui/reading/episodeSectionStyles';
import { SectionKicker } from '@/ui/reading/SectionKicker';
import { ConceptPills } from './ConceptPills';
import { QuestionsBlock, SummaryBlock, TakeawaysBlock } from './summaryBlocks';

type EpisodeOverviewSectionProps = {
  content: EpisodeSummary;
  speakerNames?: SpeakerNameMap;
  topBanner?: ReactNode;
  translation?: EpisodeSummary | null;
};

/** An episode in a few minutes of reading. */
export const EpisodeOverviewSection = memo(function EpisodeOverviewSection({
  content,
  speakerNames,
  topBanner,
  translation = null,
}: EpisodeOverviewSectionProps) {
  const { t } = useTranslation();
  return (
    <View style={shared.section}>
      {topBanner != null && <View style={shared.tabLeadBanner}>{topBanner}</View>}
      <SummaryBlock content={content} isAtTop={topBanner == null} translation={translation} />
      {content.keywords.length > 0 && (
        <View style={shared.block}>
          <SectionKicker hint={t('episode.overview.tapConceptsHint')} title={t('episode.overview.concepts')} />
          <ConceptPills keywords={content.keywords} translationKeywords={translation?.keywords ?? null} />
        </View>
      )}
      <TakeawaysBlock content={content} translation={translation} />
      <QuestionsBlock content={content} speakerNames={speakerNames} translation={translation} />
    </View>
  );
});
