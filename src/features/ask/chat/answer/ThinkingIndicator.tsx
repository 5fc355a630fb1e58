import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { getAppState, subscribeAppState } from '@/platform/appState';
import { AppText } from '@/ui/AppText';
import { useAppMotion } from '@/ui/MotionProvider';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/** Shown until the first words of an answer arrive. */
export function ThinkingIndicator() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const label = t('chat.thinking');
  return (
    <View accessibilityLabel={label} accessibilityLiveRegion="polite" accessible style={styles.row}>
      <Animated.View style={[styles.dot, { backgroundColor: colors.accent }, usePulse()]} />
      <AppText color="muted">{label}</AppText>
    </View>
  );
}

/** Pulses only while the app is in the foreground. */
function usePulse() {
  const { reduceMotion } = useAppMotion();
  const pulse = useSharedValue(1);

  useEffect(() => {
    const restart = (state: string) => {
      cancelAnimation(pulse);
      pulse.set(1);
      if (state === 'active' && !reduceMotion) pulse.set(withRepeat(withTiming(0.35, PULSE), -1, true));
    };
    restart(getAppState());
    const unsubscribe = subscribeAppState(restart);
    return () => {
      unsubscribe();
      cancelAnimation(pulse);
    };
  }, [pulse, reduceMotion]);

  return useAnimatedStyle(() => ({
    opacity: pulse.get(),
    transform: [{ scale: 0.85 + 0.15 * pulse.get() }],
  }));
}

const PULSE = { duration: 650, easing: Easing.inOut(Easing.ease) };

const styles = StyleSheet.create({
  dot: { borderRadius: 4, height: 8, width: 8 },
  row: { alignItems: 'center', flexDirection: 'row', gap: spacing.xs, minHeight: 28 },
});
