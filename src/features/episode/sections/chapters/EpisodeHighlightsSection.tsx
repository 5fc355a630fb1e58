import { memo, useMemo } from 'react';
import { View } from 'react-native';
import { groupHighlightsByChapter } from '@/core/content/chapters';
import type { SummaryHighlight } from '@/core/content/episodeSummary';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { episodeSectionSharedStyles as shared } from '@/ui/reading/episodeSectionStyles';
import { SectionKicker } from '@/ui/reading/SectionKicker';
import type { SectionActions } from '../sectionActions';
import { QuoteList } from './QuoteList';

type EpisodeHighlightsSectionProps = SectionActions & {
  highlights: SummaryHighlight[];
  translationHighlights?: SummaryHighlight[] | null;
};

/** All quotes, for the classic tabs. */
export const EpisodeHighlightsSection = memo(function EpisodeHighlightsSection({
  highlights,
  translationHighlights = null,
  ...actions
}: EpisodeHighlightsSectionProps) {
  const { t } = useTranslation();
  // Without chapters every quote stands by itself, in the order of the summary.
  const quotes = useMemo(() => groupHighlightsByChapter([], highlights).unmatched, [highlights]);
  if (quotes.length === 0) return <AppText color="muted">{t('episode.emptyHighlights')}</AppText>;
  return (
    <View style={shared.tabLeadBlock}>
      <View style={shared.tabTopHeader}>
        <SectionKicker
          hint={t('episode.chapters.quotesCount', { count: quotes.length })}
          title={t('episode.highlights')}
        />
      </View>
      <QuoteList {...actions} quotes={quotes} translationHighlights={translationHighlights} />
    </View>
  );
});
