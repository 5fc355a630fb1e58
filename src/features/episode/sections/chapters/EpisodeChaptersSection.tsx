import { memo, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import SparklesIcon from 'lucide-react-native/icons/sparkles';
import { getEpisodeChapterGroups, groupHighlightsByChapter } from '@/core/content/chapters';
import type { EpisodeSummary } from '@/core/content/episodeSummary';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { FLOATING_CONTENT_TOOLS_HEIGHT } from '@/ui/layout/contentTools';
import { useRowsStacked } from '@/ui/layout/useRowsStacked';
import { episodeSectionSharedStyles as shared } from '@/ui/reading/episodeSectionStyles';
import { SectionKicker } from '@/ui/reading/SectionKicker';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { SectionActions } from '../sectionActions';
import { ChapterTimelineGroups } from './ChapterTimelineGroups';
import { useAmber } from './quoteColors';
import { QuoteList } from './QuoteList';

type EpisodeChaptersSectionProps = SectionActions & { content: EpisodeSummary; translation?: EpisodeSummary | null };

/** The chapters, each with what was best said in it; or all quotes by themselves. */
export const EpisodeChaptersSection = memo(function EpisodeChaptersSection({
  content,
  translation = null,
  ...actions
}: EpisodeChaptersSectionProps) {
  const { t } = useTranslation();
  const [showsQuotesOnly, setQuotesOnly] = useState(false);
  const { allQuotes, byChapter, groups, unmatched } = useChapterContent(content);
  const isStacked = useRowsStacked();
  const chapterCount = content.chapters.length;
  const quoteList = (quotes: typeof allQuotes) => (
    <QuoteList {...actions} quotes={quotes} translationHighlights={translation?.highlights ?? null} />
  );

  if (chapterCount === 0 && allQuotes.length === 0)
    return <AppText color="muted">{t('episode.emptyChapters')}</AppText>;
  if (chapterCount === 0) {
    return (
      <View style={shared.tabLeadBlock}>
        <View style={shared.tabTopHeader}>
          <SectionKicker
            hint={t('episode.chapters.quotesCount', { count: allQuotes.length })}
            title={t('episode.highlights')}
          />
        </View>
        {quoteList(allQuotes)}
      </View>
    );
  }

  const hasQuotes = allQuotes.length > 0;
  const chaptersHeading = hasQuotes ? 'episode.chapters.headingWithQuotes' : 'episode.chapters.heading';
  return (
    <View style={shared.tabLeadBlock}>
      <View style={[shared.tabTopHeader, hasQuotes && isStacked && styles.stacked]}>
        <AppText accessibilityRole="header" color="muted" style={shared.kickerText} variant="caption">
          {showsQuotesOnly
            ? t('episode.chapters.quotesCount', { count: allQuotes.length })
            : t(chaptersHeading, { count: chapterCount })}
        </AppText>
        {hasQuotes && <QuotesOnlySwitch count={allQuotes.length} isOn={showsQuotesOnly} onChange={setQuotesOnly} />}
      </View>
      {showsQuotesOnly ? (
        quoteList(allQuotes)
      ) : (
        <View style={shared.section}>
          <ChapterTimelineGroups {...actions} groups={groups} quotesByChapter={byChapter} translation={translation} />
          {unmatched.length > 0 && (
            <View style={shared.block}>
              <SectionKicker title={t('episode.chapters.moreQuotes')} />
              {quoteList(unmatched)}
            </View>
          )}
        </View>
      )}
    </View>
  );
});

function useChapterContent({ chapterParts, chapters, highlights }: EpisodeSummary) {
  return useMemo(() => {
    const { byChapter, unmatched } = groupHighlightsByChapter(chapters, highlights);
    const allQuotes = [...byChapter.values(), unmatched].flat().sort((a, b) => a.index - b.index);
    return { allQuotes, byChapter, groups: getEpisodeChapterGroups(chapters, chapterParts), unmatched };
  }, [chapterParts, chapters, highlights]);
}

type QuotesOnlySwitchProps = { count: number; isOn: boolean; onChange: (isOn: boolean) => void };

function QuotesOnlySwitch({ count, isOn, onChange }: QuotesOnlySwitchProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const amber = useAmber();
  const color = isOn ? colors.starred : colors.muted;
  return (
    <AppPressable
      accessibilityState={{ selected: isOn }}
      onPress={() => onChange(!isOn)}
      style={({ pressed }) => [
        styles.switch,
        isOn
          ? { backgroundColor: amber(0.16, 0.13), borderColor: colors.starred }
          : { backgroundColor: colors.card, borderColor: colors.border },
        pressed && shared.pressed,
      ]}
      testID="episode-quotes-only"
    >
      <SparklesIcon color={color} size={16} />
      <AppText maxFontSizeMultiplier={1.25} style={[styles.switchLabel, { color }]}>
        {t('episode.chapters.quotesOnly', { count })}
      </AppText>
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  stacked: { alignItems: 'flex-start', flexDirection: 'column', gap: spacing.xs },
  switch: {
    alignItems: 'center',
    borderRadius: radii.pill,
    borderWidth: 1,
    flexDirection: 'row',
    flexShrink: 0,
    gap: 6,
    height: FLOATING_CONTENT_TOOLS_HEIGHT,
    paddingHorizontal: 14,
  },
  switchLabel: { fontFamily: typography.semibold, fontSize: 13.5, lineHeight: 18 },
});
