import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import MegaphoneIcon from 'lucide-react-native/icons/megaphone';
import { useTranslation } from '@/locales/useTranslation';
import { formatPlaybackTime } from '@/playback/playbackItem';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { BottomSheetScrollView } from '@/ui/sheet/BottomSheetBody';
import { BottomSheetModal } from '@/ui/sheet/BottomSheetModal';
import { BottomSheetScaffold } from '@/ui/sheet/BottomSheetScaffold';
import { growth, useTextScale } from '@/ui/textSize';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { PlayerChapter } from '../content/playerChapters';

type PlayerOutlineSheetProps = {
  chapters: readonly PlayerChapter[];
  /** The chapter that plays, or -1. */
  currentIndex: number;
  visible: boolean;
  onClose: () => void;
  /** The owner closes the sheet. */
  onSelect: (chapter: PlayerChapter) => void;
};

/** The chapters of the episode that plays; a tap goes to where one begins. */
export function PlayerOutlineSheet({ chapters, currentIndex, visible, onClose, onSelect }: PlayerOutlineSheetProps) {
  const { t } = useTranslation();
  const timeWidth = (chapters.at(-1)?.start ?? 0) < ONE_HOUR ? TIME_WIDTH : TIME_WIDTH_WITH_HOURS;
  return (
    <BottomSheetModal onClose={onClose} testID="player-outline-sheet" visible={visible}>
      <BottomSheetScaffold onClose={onClose} title={t('episode.outlines')}>
        <BottomSheetScrollView contentContainerStyle={styles.chapters}>
          {chapters.map((chapter) => (
            <ChapterRow
              chapter={chapter}
              isCurrent={chapter.index === currentIndex}
              key={chapter.index}
              onSelect={onSelect}
              timeWidth={timeWidth}
            />
          ))}
        </BottomSheetScrollView>
      </BottomSheetScaffold>
    </BottomSheetModal>
  );
}

type ChapterRowProps = {
  chapter: PlayerChapter;
  isCurrent: boolean;
  onSelect: (chapter: PlayerChapter) => void;
  timeWidth: number;
};

const ChapterRow = memo(function ChapterRow({ chapter, isCurrent, onSelect, timeWidth }: ChapterRowProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const scale = useTextScale(growth.half);
  const time = formatPlaybackTime(chapter.start);
  return (
    <AppPressable
      accessibilityHint={t('player.playFromChapter')}
      accessibilityLabel={`${time} ${chapter.title}`}
      accessibilityState={{ selected: isCurrent }}
      onPress={() => onSelect(chapter)}
      style={({ pressed }) => [
        styles.row,
        isCurrent && { backgroundColor: colors.cardSecondary },
        pressed && styles.pressed,
      ]}
      testID={`player-outline-chapter-${chapter.index}`}
    >
      <AppText
        color={isCurrent ? 'accent' : 'muted'}
        maxFontSizeMultiplier={growth.half}
        style={[styles.time, { width: timeWidth * Math.max(1, scale) }]}
        variant="caption"
      >
        {time}
      </AppText>
      <View style={styles.body}>
        <AppText numberOfLines={2} variant="label">
          {chapter.title}
        </AppText>
        {chapter.mayContainAds && (
          <View style={[styles.ads, { backgroundColor: colors.cardSecondary }]}>
            <MegaphoneIcon color={colors.muted} size={12} />
            <AppText color="muted" style={styles.adsText} variant="caption">
              {t('player.mayContainAds')}
            </AppText>
          </View>
        )}
        {chapter.summary && (
          <AppText color="muted" numberOfLines={2} variant="caption">
            {chapter.summary}
          </AppText>
        )}
      </View>
    </AppPressable>
  );
});

const ONE_HOUR = 3600;
/** All times share a column, wide enough for "12:30", or for "1:02:30". */
const TIME_WIDTH = 40;
const TIME_WIDTH_WITH_HOURS = 52;

const styles = StyleSheet.create({
  chapters: { gap: spacing.xxs, paddingBottom: spacing.md, paddingHorizontal: spacing.xs },
  row: { borderRadius: radii.md, flexDirection: 'row', gap: spacing.sm, padding: spacing.sm },
  pressed: { opacity: 0.6 },
  time: { fontFamily: typography.semibold, fontVariant: ['tabular-nums'], lineHeight: 20 },
  body: { flex: 1, gap: spacing.xxs },
  ads: {
    alignItems: 'center',
    alignSelf: 'flex-start',
    borderRadius: radii.pill,
    flexDirection: 'row',
    gap: spacing.xxs,
    paddingHorizontal: spacing.xs,
    paddingVertical: 2,
  },
  adsText: { fontSize: 11, lineHeight: 14 },
});
