import { StyleSheet, View } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { pageLayers } from '@/ui/layers';
import { LoadingIndicator } from '@/ui/LoadingIndicator';
import { useAppMotion } from '@/ui/MotionProvider';
import { motion, radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useFloatingSurfaceColor } from '../floating/useFloatingSurfaceColor';
import { useReaderState } from '../reader/ReaderContext';

/** Most far jumps end sooner, and then the pill never shows. */
const DELAY_MS = 120;

export function LocatingOverlay() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { reduceMotion } = useAppMotion();
  const surface = useFloatingSurfaceColor();
  const isLocating = useReaderState((state) => state.isLocating);
  if (!isLocating) return null;
  return (
    <View style={styles.layer}>
      <Animated.View
        accessibilityLabel={t('episode.locatingTranscript')}
        accessibilityLiveRegion="polite"
        accessible
        entering={FadeIn.delay(DELAY_MS).duration(reduceMotion ? 0 : motion.fast)}
        style={[styles.pill, { backgroundColor: surface, borderColor: colors.border }]}
        testID="episode-transcript-locating"
      >
        <LoadingIndicator color={colors.foreground} />
        <AppText variant="caption">{t('episode.locatingTranscript')}</AppText>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
    zIndex: pageLayers.locating,
  },
  pill: {
    alignItems: 'center',
    borderRadius: radii.pill,
    borderWidth: 1,
    flexDirection: 'row',
    gap: spacing.xs,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
  },
});
