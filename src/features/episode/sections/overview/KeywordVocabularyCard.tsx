import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { SummaryKeyword } from '@/core/content/episodeSummary';
import { useTranslation } from '@/locales/useTranslation';
import { EpisodeContentText } from '@/ui/reading/EpisodeContentText';
import { episodeSectionSharedStyles as shared } from '@/ui/reading/episodeSectionStyles';
import { TranslatedText } from '@/ui/reading/TranslatedText';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type KeywordVocabularyCardProps = {
  keyword: SummaryKeyword;
  translation?: SummaryKeyword | null;
  borderColor: string;
  trailing?: ReactNode;
  testID?: string;
};

/** A term and what it means here. */
export function KeywordVocabularyCard({
  keyword,
  translation,
  borderColor,
  trailing,
  testID,
}: KeywordVocabularyCardProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const term = keyword.key?.trim() || t('episode.keyword');
  const translatedTerm = translation?.key?.trim();
  const description = keyword.desc?.trim();
  const hasBody = Boolean(description || translation?.desc?.trim());
  return (
    <View style={[styles.card, { backgroundColor: colors.card, borderColor }]} testID={testID}>
      <View style={[styles.head, { backgroundColor: colors.cardSecondary }]}>
        <View style={shared.flex}>
          <EpisodeContentText style={styles.term} variant="label">
            {term}
          </EpisodeContentText>
          {translatedTerm !== undefined && translatedTerm !== '' && translatedTerm !== term && (
            <EpisodeContentText color="muted" style={styles.translatedTerm}>
              {translatedTerm}
            </EpisodeContentText>
          )}
        </View>
        {trailing}
      </View>
      {hasBody && (
        <View style={[styles.body, { borderTopColor: colors.border }]}>
          {description && <EpisodeContentText color="muted">{description}</EpisodeContentText>}
          <TranslatedText>{translation?.desc}</TranslatedText>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  body: { borderTopWidth: StyleSheet.hairlineWidth, gap: spacing.xs, padding: spacing.md, paddingTop: spacing.sm },
  card: { borderRadius: radii.md, borderWidth: 1, overflow: 'hidden' },
  head: { flexDirection: 'row', gap: spacing.sm, paddingHorizontal: spacing.md, paddingVertical: spacing.sm },
  term: { fontFamily: typography.bold },
  translatedTerm: { fontFamily: typography.medium, fontSize: 14, lineHeight: 20 },
});
