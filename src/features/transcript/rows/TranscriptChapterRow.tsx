import MegaphoneIcon from 'lucide-react-native/icons/megaphone';
import { StyleSheet, View } from 'react-native';
import type { TranscriptChapterItem } from '@/core/content/transcriptItems';
import { useTranslation } from '@/locales/useTranslation';
import { formatPlaybackTime } from '@/playback/playbackItem';
import { EpisodeContentText } from '@/ui/reading/EpisodeContentText';
import { spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useReaderState } from '../reader/ReaderContext';

/** The heading of a chapter. */
export function TranscriptChapterRow({ item }: { item: TranscriptChapterItem }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const time = formatPlaybackTime(useReaderState((state) => state.toPlayingTime)(item.seconds));
  return (
    <View accessibilityRole="header" style={styles.row} testID={`transcript-chapter-${item.chapterIndex}`}>
      <View style={styles.top}>
        <EpisodeContentText color="accent" style={styles.label}>
          {t('episode.transcriptChapterLabel', { number: item.number, time })}
        </EpisodeContentText>
        {item.hasAds && <MegaphoneIcon color={colors.accent} size={14} />}
        <View style={[styles.rule, { backgroundColor: colors.border }]} />
      </View>
      <EpisodeContentText style={styles.title} textBreakStrategy="balanced">
        {item.title || t('episode.untitledChapter')}
      </EpisodeContentText>
      {item.translationTitle && (
        <EpisodeContentText color="muted" style={styles.translation}>
          {item.translationTitle}
        </EpisodeContentText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  label: {
    flexShrink: 1,
    fontFamily: typography.bold,
    fontSize: 13.5,
    fontVariant: ['tabular-nums'],
    letterSpacing: 0.7,
    lineHeight: 19,
    textTransform: 'uppercase',
  },
  row: { gap: 5, paddingBottom: spacing.sm, paddingTop: spacing.lg },
  rule: { flex: 1, height: StyleSheet.hairlineWidth },
  title: { fontFamily: typography.bold, fontSize: 21, letterSpacing: -0.3, lineHeight: 28 },
  top: { alignItems: 'center', flexDirection: 'row', gap: spacing.xs },
  translation: { fontSize: 16, lineHeight: 24 },
});
