import ChevronUpIcon from 'lucide-react-native/icons/chevron-up';
import { StyleSheet, View } from 'react-native';
import { Artwork } from '@/features/cards/artwork/Artwork';
import { PlaybackStateIcon } from '@/features/player/controls/PlaybackStateIcon';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { useBottomSheetSideInsets } from '@/ui/sheet/sheetContext';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { ReviewedClip } from '../reviewedClip';
import type { ReviewPlayer } from '../useReviewPlayer';

type ClipReviewMiniNowProps = {
  clip: ReviewedClip;
  look: ReviewPlayer['look'];
  onClose: () => void;
  onToggle: () => void;
};

/** The current clip above the queue. It leads back to the clip. */
export function ClipReviewMiniNow({ clip, look, onClose, onToggle }: ClipReviewMiniNowProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { left, right } = useBottomSheetSideInsets();
  return (
    <View
      style={[
        styles.bar,
        { backgroundColor: colors.cardSecondary, borderColor: colors.border },
        { marginLeft: spacing.md + left, marginRight: spacing.md + right },
      ]}
      testID="clip-review-mini-now"
    >
      <AppPressable
        accessibilityLabel={t('clipReview.backToPlayer')}
        onPress={onClose}
        style={({ pressed }) => [styles.clip, pressed && styles.pressed]}
        testID="clip-review-back-to-clip"
      >
        <Artwork imageUrl={clip.cover} style={styles.cover} />
        <View style={styles.texts}>
          <AppText numberOfLines={1} style={styles.title} variant="label">
            {clip.title ?? t('clipReview.unavailable')}
          </AppText>
          <AppText color="muted" fits={1} variant="caption">
            {t('clipReview.backToPlayer')}
          </AppText>
        </View>
      </AppPressable>
      <AppPressable
        accessibilityLabel={t(look.playing ? 'player.pause' : 'player.play')}
        accessibilityState={{ busy: look.loading }}
        disabled={look.loading}
        hitSlop={4}
        onPress={onToggle}
        style={({ pressed }) => [styles.button, pressed && styles.pressed]}
        testID="clip-review-mini-toggle"
      >
        <PlaybackStateIcon color={colors.foreground} size={18} {...look} />
      </AppPressable>
      <AppPressable
        accessibilityLabel={t('clipReview.backToPlayer')}
        hitSlop={4}
        onPress={onClose}
        style={({ pressed }) => [styles.button, pressed && styles.pressed]}
        testID="clip-review-mini-close"
      >
        <ChevronUpIcon color={colors.muted} size={20} />
      </AppPressable>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    alignItems: 'center',
    borderRadius: radii.md,
    borderWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    gap: spacing.xxs,
    marginVertical: spacing.xxs,
    padding: spacing.xs,
  },
  button: { alignItems: 'center', height: 36, justifyContent: 'center', width: 36 },
  clip: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: spacing.sm },
  cover: { borderRadius: radii.sm, height: 38, width: 38 },
  pressed: { opacity: 0.64 },
  texts: { flex: 1 },
  title: { fontSize: 14, lineHeight: 19 },
});
