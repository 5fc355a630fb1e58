import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { SummaryKeyword } from '@/core/content/episodeSummary';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { useContentLabelLineHeight } from '@/ui/reading/EpisodeContentText';
import { episodeSectionSharedStyles as shared } from '@/ui/reading/episodeSectionStyles';
import { SectionKicker } from '@/ui/reading/SectionKicker';
import { growth } from '@/ui/textSize';
import { spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { formatItemNumber } from './formatItemNumber';
import { KeywordVocabularyCard } from './overview/KeywordVocabularyCard';

type EpisodeKeywordsSectionProps = { keywords: SummaryKeyword[]; translationKeywords?: SummaryKeyword[] | null };

/** The episode's vocabulary, for the classic tabs. */
export const EpisodeKeywordsSection = memo(function EpisodeKeywordsSection({
  keywords,
  translationKeywords = null,
}: EpisodeKeywordsSectionProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  if (keywords.length === 0) return <AppText color="muted">{t('episode.emptyKeywords')}</AppText>;
  return (
    <View style={shared.tabLeadBlock}>
      <View style={shared.tabTopHeader}>
        <SectionKicker
          hint={t('episode.keywordsCount', { count: keywords.length })}
          title={t('episode.overview.concepts')}
        />
      </View>
      <View style={styles.cards}>
        {keywords.map((keyword, index) => (
          <KeywordVocabularyCard
            borderColor={colors.border}
            key={index}
            keyword={keyword}
            testID={`episode-keyword-card-${index}`}
            trailing={<KeywordNumber index={index} />}
            translation={translationKeywords?.[index]}
          />
        ))}
      </View>
    </View>
  );
});

function KeywordNumber({ index }: { index: number }) {
  const { colors } = useAppTheme();
  return (
    <View style={[styles.number, { height: useContentLabelLineHeight() }]}>
      <View style={[styles.dot, { backgroundColor: colors.accent }]} />
      <AppText color="muted" maxFontSizeMultiplier={growth.little} style={styles.digits}>
        {formatItemNumber(index)}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  cards: { gap: spacing.sm },
  digits: {
    fontFamily: typography.bold,
    fontSize: 11,
    fontVariant: ['tabular-nums'],
    letterSpacing: 0.3,
    lineHeight: 15,
  },
  dot: { borderRadius: 3, height: 6, width: 6 },
  number: { alignItems: 'center', flexDirection: 'row', gap: 5 },
});
