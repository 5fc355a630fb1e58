import { StyleSheet, View } from 'react-native';
import type { ChapterGroup, ChapterHighlights } from '@/core/content/chapters';
import type { EpisodeSummary } from '@/core/content/episodeSummary';
import { EpisodeContentText } from '@/ui/reading/EpisodeContentText';
import { SECTION_KICKER_GAP } from '@/ui/reading/episodeSectionStyles';
import { TranslatedText } from '@/ui/reading/TranslatedText';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { SectionActions } from '../sectionActions';
import { ChapterTimelineCard } from './ChapterTimelineCard';

const NO_QUOTES: [] = [];

type ChapterTimelineGroupsProps = SectionActions & {
  groups: ChapterGroup[];
  quotesByChapter?: ChapterHighlights['byChapter'] | null;
  translation: EpisodeSummary | null;
};

/** An episode's chapters along a line, part by part. */
export function ChapterTimelineGroups({
  groups,
  quotesByChapter,
  translation,
  ...actions
}: ChapterTimelineGroupsProps) {
  return (
    <View style={styles.groups}>
      {groups.map(({ chapters, key, partIndex, title }) => (
        <View key={key} style={styles.group}>
          {title !== null && (
            <PartPill
              title={title}
              translation={partIndex === null ? undefined : translation?.chapterParts[partIndex]?.title}
            />
          )}
          <View>
            {chapters.map(({ chapter, index }, place) => (
              <ChapterTimelineCard
                {...actions}
                chapter={chapter}
                chapterNumber={index + 1}
                isFirst={place === 0}
                isLast={place === chapters.length - 1}
                key={index}
                quotes={quotesByChapter?.get(index) ?? NO_QUOTES}
                translation={translation?.chapters[index]}
                translationHighlights={translation?.highlights ?? null}
              />
            ))}
          </View>
        </View>
      ))}
    </View>
  );
}

function PartPill({ title, translation }: { title: string; translation?: string }) {
  const { colors } = useAppTheme();
  return (
    <View style={[styles.part, { backgroundColor: colors.cardSecondary, borderColor: colors.border }]}>
      <EpisodeContentText variant="label">{title}</EpisodeContentText>
      <TranslatedText variant="caption">{translation}</TranslatedText>
    </View>
  );
}

const styles = StyleSheet.create({
  group: { gap: spacing.sm },
  groups: { gap: SECTION_KICKER_GAP },
  part: {
    alignSelf: 'flex-start',
    borderRadius: radii.sm,
    borderWidth: 1,
    gap: spacing.xxs,
    maxWidth: '100%',
    paddingHorizontal: spacing.sm,
    paddingVertical: 6,
  },
});
