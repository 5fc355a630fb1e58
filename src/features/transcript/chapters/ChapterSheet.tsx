/*
 * Draws the sheet from which a reader jumps to a chapter. The chapters are grouped by part, each
 * group draws a heading and its rows, and pressing a row hands that chapter's index to the reader.
 * Whether the sheet is open is part of the shared reader state, so opening and closing go through
 * the reader and not through a prop. Translations are joined by position, so the translated lists
 * have to run parallel to the original ones.
 */
import MegaphoneIcon from 'lucide-react-native/icons/megaphone';
import { StyleSheet, View } from 'react-native';
import { getEpisodeChapterGroups, type ChapterGroup } from '@/core/content/chapters';
import type { SummaryChapter, SummaryChapterPart } from '@/core/content/episodeSummary';
import { parseEpisodeTimestamp } from '@/core/content/timestamp';
import { DetailSheet } from '@/features/cards/detail/DetailSheet';
import { useTranslation } from '@/locales/useTranslation';
import { formatPlaybackTime } from '@/playback/playbackItem';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useReaderPage, useReaderState } from '../reader/ReaderContext';

export type ChapterSheetProps = {
  chapters: SummaryChapter[];
  chapterParts: SummaryChapterPart[];
  /**
   * Compared with the index of each row; a value that matches none of them, such as -1, leaves
   * every row unselected.
   */
  currentIndex: number;
  /**
   * Read at the same index as `chapters`. If the list is null, absent or too short, the rows
   * concerned show their own title alone.
   */
  translationChapters?: SummaryChapter[] | null;
  translationChapterParts?: SummaryChapterPart[] | null;
};

export function ChapterSheet({ chapters, chapterParts, ...rest }: ChapterSheetProps) {
  const { t } = useTranslation();
  const { reader } = useReaderPage();
  const isOpen = useReaderState((state) => state.panel === 'chapters');
  return (
    <DetailSheet onClose={reader.closePanel} open={isOpen} title={t('episode.jumpToChapter')} wideWidth="medium">
      <View style={styles.groups}>
        {getEpisodeChapterGroups(chapters, chapterParts).map((group) => (
          <ChapterGroupList {...rest} group={group} key={group.key} />
        ))}
      </View>
    </DetailSheet>
  );
}

/**
 * Derived from the sheet's props, so that a field added there reaches the groups through `rest`
 * without a change to the sheet.
 */
type ChapterGroupListProps = Omit<ChapterSheetProps, 'chapters' | 'chapterParts'> & { group: ChapterGroup };

/**
 * The index that comes with each chapter has to count across all groups, not within one:
 * `currentIndex` and `translationChapters` are passed whole to each group and are compared or read
 * with it directly.
 */
function ChapterGroupList({
  group,
  currentIndex,
  translationChapters,
  translationChapterParts,
}: ChapterGroupListProps) {
  // A null `partIndex` means that the group has no part to translate. Otherwise index 2 reads
  // `translationChapterParts[2]`, and a missing list, entry or title gives undefined. A title of
  // blanks is trimmed to an empty string, which the check below treats as absent too. The
  // translation stands inside the heading, so a group without a title of its own shows none.
  const translatedTitle = group.partIndex === null ? null : translationChapterParts?.[group.partIndex]?.title?.trim();
  return (
    <View style={styles.group}>
      {group.title && (
        <View style={styles.groupTitle}>
          <AppText accessibilityRole="header" color="muted" style={styles.kicker} variant="caption">
            {group.title}
          </AppText>
          {translatedTitle ? (
            <AppText color="muted" variant="caption">
              {translatedTitle}
            </AppText>
          ) : null}
        </View>
      )}
      {group.chapters.map(({ chapter, index }) => (
        <ChapterRow
          chapter={chapter}
          index={index}
          key={`${index}-${chapter.title}`}
          selected={index === currentIndex}
          translatedTitle={translationChapters?.[index]?.title?.trim()}
        />
      ))}
    </View>
  );
}

type ChapterRowProps = { chapter: SummaryChapter; index: number; selected: boolean; translatedTitle?: string };

/**
 * A missing or blank title falls back to the text for untitled chapters, so the row can still be
 * read and pressed. The selection is given to `accessibilityState` as well, since the colours and
 * the bold face tell a screen reader nothing.
 */
function ChapterRow({ chapter, index, selected, translatedTitle }: ChapterRowProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { reader } = useReaderPage();
  const toPlayingTime = useReaderState((state) => state.toPlayingTime);
  // Null when the time can't be read; the row then shows its place in the list, so index 2 shows
  // 3. The check below is against null because 0 is a valid time: a chapter at the very start has
  // to show its time, not the number 1.
  const seconds = parseEpisodeTimestamp(chapter.time);
  return (
    <AppPressable
      accessibilityState={{ selected }}
      onPress={() => reader.goToChapter(index)}
      style={({ pressed }) => [
        styles.row,
        selected && { backgroundColor: colors.accentSoft },
        pressed && styles.pressed,
      ]}
      testID={`episode-chapter-jump-${index}`}
    >
      <AppText color={selected ? 'accent' : 'muted'} numberOfLines={1} style={styles.time} variant="caption">
        {seconds === null ? index + 1 : formatPlaybackTime(toPlayingTime(seconds))}
      </AppText>
      <View style={styles.text}>
        <AppText
          color={selected ? 'accent' : 'default'}
          style={{ fontFamily: selected ? typography.bold : typography.medium }}
          variant="label"
        >
          {chapter.title?.trim() || t('episode.untitledChapter')}
        </AppText>
        {translatedTitle ? (
          <AppText color="muted" variant="caption">
            {translatedTitle}
          </AppText>
        ) : null}
        {chapter.hasAds && (
          <View style={styles.ads}>
            <MegaphoneIcon color={colors.accent} size={12} />
            <AppText color="accent" variant="caption">
              {t('episode.mayContainAds')}
            </AppText>
          </View>
        )}
      </View>
    </AppPressable>
  );
}

/**
 * `minWidth` and the tabular figures of `time` keep the titles in one column while the digits
 * differ, and `flex: 1` on `text` lets a long title wrap in the width that remains.
 */
const styles = StyleSheet.create({
  ads: { alignItems: 'center', flexDirection: 'row', gap: spacing.xxs },
  group: { gap: spacing.xxs },
  groupTitle: { gap: 2, paddingHorizontal: spacing.sm, paddingTop: spacing.xs },
  groups: { gap: spacing.md },
  kicker: { fontFamily: typography.bold, letterSpacing: 0.5, textTransform: 'uppercase' },
  pressed: { opacity: 0.65 },
  row: {
    alignItems: 'flex-start',
    borderRadius: radii.sm,
    flexDirection: 'row',
    gap: spacing.sm,
    minHeight: 44,
    padding: spacing.sm,
  },
  text: { flex: 1, gap: 2 },
  time: { fontFamily: typography.semibold, fontVariant: ['tabular-nums'], marginTop: 2, minWidth: 58 },
});
