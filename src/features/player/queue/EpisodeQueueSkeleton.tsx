import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { Skeleton, SkeletonGroup } from '@/ui/skeleton/Skeleton';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/** The queue before it has been read, and while its sheet slides in. */
export const EpisodeQueueSkeleton = memo(function EpisodeQueueSkeleton() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <SkeletonGroup
      accessibilityLabel={t('common.loading')}
      accessibilityRole="progressbar"
      accessible
      style={styles.fill}
      testID="queue-skeleton"
    >
      <Skeleton style={styles.section} />
      <View style={[styles.card, { borderColor: colors.border }]}>
        <View style={styles.cardTop}>
          <Skeleton style={styles.cardCover} />
          <TitleBars />
        </View>
        <View style={styles.cardTop}>
          <Skeleton style={styles.track} />
          <Skeleton style={styles.time} />
        </View>
      </View>
      <Skeleton style={[styles.section, styles.spaced]} />
      {[0, 1, 2, 3, 4].map((row) => (
        <View key={row} style={styles.row}>
          <View style={styles.handle}>
            <Skeleton style={styles.grip} />
          </View>
          <Skeleton style={styles.cover} />
          <TitleBars />
          <View style={styles.more}>
            <Skeleton style={styles.dot} />
          </View>
        </View>
      ))}
    </SkeletonGroup>
  );
});

const TitleBars = () => (
  <View style={styles.bars}>
    <Skeleton style={styles.title} />
    <Skeleton style={styles.podcast} />
  </View>
);

const styles = StyleSheet.create({
  fill: { flex: 1, overflow: 'hidden' },
  section: {
    borderRadius: 4,
    height: 11,
    marginBottom: spacing.sm,
    marginHorizontal: spacing.md,
    marginTop: 5,
    width: 64,
  },
  spaced: { marginTop: spacing.lg },
  card: { borderRadius: radii.md, borderWidth: 1, gap: spacing.sm, marginHorizontal: spacing.md, padding: spacing.sm },
  cardTop: { alignItems: 'center', flexDirection: 'row', gap: spacing.sm },
  cardCover: { borderRadius: 12, height: 52, width: 52 },
  track: { borderRadius: radii.pill, flex: 1, height: 3 },
  time: { borderRadius: 4, height: 10, width: 72 },
  row: { alignItems: 'center', flexDirection: 'row', height: 76, paddingRight: spacing.xxs },
  handle: { alignItems: 'center', height: 60, justifyContent: 'center', width: 36 },
  grip: { borderRadius: 4, height: 22, width: 8 },
  cover: { borderRadius: 10, height: 46, marginRight: spacing.sm, width: 46 },
  bars: { flex: 1, gap: spacing.xs },
  title: { borderRadius: 4, height: 14, width: '78%' },
  podcast: { borderRadius: 4, height: 10, width: '42%' },
  more: { alignItems: 'center', height: 44, justifyContent: 'center', width: 44 },
  dot: { borderRadius: radii.pill, height: 18, width: 18 },
});
