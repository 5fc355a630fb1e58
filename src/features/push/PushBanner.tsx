/*
 * Shows a card at the top of the window that slides in once, is announced to screen readers and
 * closes after a fixed time. Pressing the text and pressing the cross call different callbacks.
 * The banner does not remove itself: its owner must stop rendering it when onClose is called.
 */
import { useEffect } from 'react';
import { AccessibilityInfo, StyleSheet, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import XIcon from 'lucide-react-native/icons/x';
import { systemClock } from '@/core/clock';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { appLayers } from '@/ui/layers';
import { useAppMotion } from '@/ui/MotionProvider';
import { useInsetsOrNone } from '@/ui/screenInsets';
import { motion, radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { PushMessage } from './pushMessage';

const SHOWN_FOR_MS = 6000;
/** How far above its place the banner begins to slide in. */
const DROP = 16;

/**
 * Only the identity of the message matters here, since the text is the same for each. A new object
 * restarts the time and the announcement.
 */
type PushBannerProps = { message: PushMessage; onOpen: () => void; onClose: () => void };

/** Says over the whole app that an episode is ready, and goes by itself. */
export function PushBanner({ message, onOpen, onClose }: PushBannerProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { top } = useInsetsOrNone();
  const slide = useSlideIn();
  // A new onClose restarts the time as well, so the owner must pass a stable function. One created
  // in every render could keep the banner up.
  useEffect(() => systemClock.after(SHOWN_FOR_MS, onClose), [message, onClose]); // each message has its own time
  useEffect(() => AccessibilityInfo.announceForAccessibility(t('notifications.readyTitle')), [message, t]);
  return (
    <Animated.View style={[styles.place, { top: top + spacing.sm }, slide]} testID="push-banner">
      <View style={[styles.card, { backgroundColor: colors.card, borderColor: colors.border }]}>
        <AppPressable onPress={onOpen} style={styles.message}>
          <AppText variant="label">{t('notifications.readyTitle')}</AppText>
          <AppText color="muted" variant="caption">
            {t('notifications.readyDescription')}
          </AppText>
        </AppPressable>
        <AppPressable accessibilityLabel={t('common.close')} onPress={onClose} style={styles.close}>
          <XIcon color={colors.muted} size={20} />
        </AppPressable>
      </View>
    </Animated.View>
  );
}

/**
 * Runs once per mount. A message that replaces another in a mounted banner does not slide in
 * again.
 */
function useSlideIn() {
  const { reduceMotion } = useAppMotion();
  // With reduced motion the value starts at its target, so the animation below changes nothing.
  const progress = useSharedValue(reduceMotion ? 1 : 0);
  useEffect(() => {
    progress.set(withTiming(1, { duration: motion.standard, easing: Easing.out(Easing.cubic) }));
  }, [progress]);
  // Moves from 16 above its place at progress 0, through 8 at 0.5, to 0 at 1.
  return useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [{ translateY: (progress.get() - 1) * DROP }],
  }));
}

/**
 * The place spans the window between its margins, and box-none lets touches beside the card reach
 * the screen below.
 */
const styles = StyleSheet.create({
  place: {
    alignItems: 'center',
    left: spacing.md,
    pointerEvents: 'box-none',
    position: 'absolute',
    right: spacing.md,
    zIndex: appLayers.notice,
  },
  card: {
    borderRadius: radii.md,
    borderWidth: 1,
    boxShadow: '0 8px 24px rgba(23, 20, 29, 0.16)',
    flexDirection: 'row',
    maxWidth: 480,
    width: '100%',
  },
  message: { flex: 1, gap: 2, paddingLeft: spacing.md, paddingVertical: spacing.sm },
  close: { alignItems: 'center', justifyContent: 'center', width: 44 },
});
