/*
 * Draws a pulsing dot beside a label, driven by a looping value that runs forth and back.
 */
import { StyleSheet, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle } from 'react-native-reanimated';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useLoop } from '@/ui/useLoop';

/** Shown until the first words of an answer arrive. */
export function ThinkingIndicator() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const label = t('chat.thinking');
  const fading = useLoop(PULSE, 'back');
  // At 0 the dot is opaque and in full size, at 1 it has an opacity of 0.35 and a scale of 0.9.
  const pulse = useAnimatedStyle(() => ({
    opacity: 1 - 0.65 * fading.get(),
    transform: [{ scale: 1 - 0.1 * fading.get() }],
  }));
  // `accessible` joins the dot and the text into one element, and the polite live region lets a
  // screen reader finish speaking before it reads the label.
  return (
    <View accessibilityLabel={label} accessibilityLiveRegion="polite" accessible style={styles.row}>
      <Animated.View style={[styles.dot, { backgroundColor: colors.accent }, pulse]} />
      <AppText color="muted">{label}</AppText>
    </View>
  );
}

const PULSE = { duration: 650, easing: Easing.inOut(Easing.ease) };

const styles = StyleSheet.create({
  dot: { borderRadius: 4, height: 8, width: 8 },
  row: { alignItems: 'center', flexDirection: 'row', gap: spacing.xs, minHeight: 28 },
});
