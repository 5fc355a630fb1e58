import ChevronRightIcon from 'lucide-react-native/icons/chevron-right';
import ListIcon from 'lucide-react-native/icons/list-video';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ClipPlaybackMetadata } from '@/core/client/records/clips';
import { useTranslation } from '@/locales/useTranslation';
import type { ClipReviewSession } from '@/playback/clipReviewSession';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { growth } from '@/ui/textSize';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { findMetadata, getNextClipId } from '../reviewedClip';

type ClipReviewUpNextProps = { metadata: ClipPlaybackMetadata[]; onPress: () => void; session: ClipReviewSession };

/** Names the next clip and opens the queue. */
export const ClipReviewUpNext = memo(function ClipReviewUpNext({ metadata, onPress, session }: ClipReviewUpNextProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const next = findMetadata(metadata, getNextClipId(session));
  const current = session.currentIndex + 1;
  const count = session.clipIds.length;
  return (
    <AppPressable
      accessibilityHint={t('clipReview.openQueue')}
      accessibilityLabel={t('clipReview.queuePosition', { count, current })}
      onPress={onPress}
      style={({ pressed }) => [styles.bar, { backgroundColor: colors.cardSecondary }, pressed && styles.pressed]}
      testID="clip-review-up-next"
    >
      <View style={[styles.tile, { backgroundColor: colors.hoverSurfaceStrong }]}>
        <ListIcon color={colors.foreground} size={18} />
      </View>
      <View style={styles.texts}>
        <AppText color="muted" maxFontSizeMultiplier={growth.half} fits={1} style={styles.overline}>
          {`${t(next ? 'clipReview.upNext' : 'clipReview.queue')} · ${current}/${count}`}
        </AppText>
        <AppText
          {...(next ? { numberOfLines: 1 } : { fits: 2 })}
          maxFontSizeMultiplier={growth.half}
          style={styles.next}
          variant="label"
        >
          {next?.title ?? t('clipReview.endOfQueue')}
        </AppText>
      </View>
      <View style={[styles.pill, { borderColor: colors.border }]}>
        <View
          style={[styles.dot, { backgroundColor: colors.foreground }, !session.autoplayNext && styles.dotOff]}
          testID="clip-review-auto-dot"
        />
        <AppText color="muted" maxFontSizeMultiplier={1.15} style={styles.auto}>
          {t('clipReview.autoShort')}
        </AppText>
      </View>
      <ChevronRightIcon color={colors.muted} size={18} />
    </AppPressable>
  );
});

const styles = StyleSheet.create({
  auto: { fontFamily: typography.medium, fontSize: 11, lineHeight: 14 },
  bar: {
    alignItems: 'center',
    borderRadius: radii.md,
    flexDirection: 'row',
    gap: 10,
    minHeight: 56,
    paddingHorizontal: spacing.sm,
    paddingVertical: spacing.xs,
  },
  dot: { borderRadius: 3, height: 6, width: 6 },
  dotOff: { opacity: 0.25 },
  next: { fontSize: 14, lineHeight: 19 },
  overline: {
    fontFamily: typography.semibold,
    fontSize: 10.5,
    fontVariant: ['tabular-nums'],
    letterSpacing: 0.5,
    lineHeight: 14,
    textTransform: 'uppercase',
  },
  pill: {
    alignItems: 'center',
    borderRadius: radii.pill,
    borderWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    gap: 5,
    paddingHorizontal: spacing.xs,
    paddingVertical: 3,
  },
  pressed: { opacity: 0.64 },
  texts: { flex: 1, gap: 1 },
  tile: { alignItems: 'center', borderRadius: radii.sm, height: 34, justifyContent: 'center', width: 34 },
});
