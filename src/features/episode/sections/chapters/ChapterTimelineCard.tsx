import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import MegaphoneIcon from 'lucide-react-native/icons/megaphone';
import type { HighlightMatch } from '@/core/content/chapters';
import type { SummaryChapter, SummaryHighlight } from '@/core/content/episodeSummary';
import { parseEpisodeTimestamp } from '@/core/content/timestamp';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { EpisodeContentText } from '@/ui/reading/EpisodeContentText';
import { episodeSectionSharedStyles as shared } from '@/ui/reading/episodeSectionStyles';
import { TranslatedText } from '@/ui/reading/TranslatedText';
import { growth } from '@/ui/textSize';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { SectionActions } from '../sectionActions';
import { ChapterTimePill, PILL_RADIUS } from './ChapterTimePill';
import { QuoteList } from './QuoteList';

type ChapterTimelineCardProps = SectionActions & {
  chapter: SummaryChapter;
  /** Counted over the whole episode. */
  chapterNumber: number;
  /** The line through the chapters begins and ends with a group. */
  isFirst: boolean;
  isLast: boolean;
  quotes: readonly HighlightMatch[];
  translation?: SummaryChapter;
  translationHighlights: SummaryHighlight[] | null;
};

export const ChapterTimelineCard = memo(function ChapterTimelineCard({
  chapter,
  chapterNumber,
  isFirst,
  isLast,
  quotes,
  translation,
  translationHighlights,
  ...actions
}: ChapterTimelineCardProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const seconds = parseEpisodeTimestamp(chapter.time);
  const summary = chapter.summary?.trim();
  return (
    <View style={!isLast && styles.beforeNext}>
      {!isFirst && <View style={[styles.rail, styles.railAbove, { backgroundColor: colors.border }]} />}
      {!isLast && <View style={[styles.rail, styles.railBelow, { backgroundColor: colors.border }]} />}
      <View
        style={[
          styles.surface,
          !isLast && styles.surfaceBeforeNext,
          { backgroundColor: colors.card, borderColor: colors.border },
        ]}
      />
      <View style={styles.content}>
        <View style={styles.topRow}>
          <ChapterTimePill {...actions} chapterNumber={chapterNumber} hasQuotes={quotes.length > 0} seconds={seconds} />
          {seconds !== null && (
            <AppText color="muted" maxFontSizeMultiplier={growth.half} style={shared.kickerHint} variant="caption">
              {t('episode.chapters.shortNumber', { number: chapterNumber })}
            </AppText>
          )}
        </View>
        <View style={styles.body}>
          {/* Beside the time it has no room on a phone, and would wrap onto the line through the chapters. */}
          {chapter.hasAds === true && <AdsBadge />}
          <View style={shared.bilingualBlock}>
            <EpisodeContentText variant="label">
              {chapter.title?.trim() || t('episode.untitledChapter')}
            </EpisodeContentText>
            <TranslatedText>{translation?.title}</TranslatedText>
          </View>
          {summary && (
            <View style={shared.bilingualBlock}>
              <EpisodeContentText color="muted">{summary}</EpisodeContentText>
              <TranslatedText>{translation?.summary}</TranslatedText>
            </View>
          )}
          {quotes.length > 0 && (
            <QuoteList {...actions} quotes={quotes} translationHighlights={translationHighlights} />
          )}
        </View>
      </View>
    </View>
  );
});

function AdsBadge() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <View style={styles.ads}>
      <MegaphoneIcon color={colors.accent} size={13} />
      <AppText color="accent" style={styles.adsText} variant="caption">
        {t('episode.mayContainAds')}
      </AppText>
    </View>
  );
}

// The pill with the time stands on the line as the chapter's point: its round end has its middle there.
const RAIL_WIDTH = 2;
const NODE_X = PILL_RADIUS;
const NODE_Y = spacing.sm + PILL_RADIUS;
const CARD_LEFT = 28;
const GAP = spacing.md;

const styles = StyleSheet.create({
  ads: { alignItems: 'center', flexDirection: 'row', gap: spacing.xxs },
  adsText: { flexShrink: 1 },
  beforeNext: { paddingBottom: GAP },
  body: { gap: spacing.sm, paddingLeft: CARD_LEFT + spacing.md, paddingRight: spacing.md },
  content: { gap: spacing.sm, paddingBottom: spacing.md, paddingTop: spacing.sm },
  rail: { left: NODE_X - RAIL_WIDTH / 2, position: 'absolute', width: RAIL_WIDTH },
  railAbove: { height: NODE_Y, top: 0 },
  railBelow: { bottom: 0, top: NODE_Y },
  surface: {
    borderRadius: radii.md,
    borderWidth: 1,
    bottom: 0,
    left: CARD_LEFT,
    position: 'absolute',
    right: 0,
    top: 0,
  },
  surfaceBeforeNext: { bottom: GAP },
  topRow: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: spacing.xs,
    justifyContent: 'space-between',
    paddingRight: spacing.md,
  },
});
