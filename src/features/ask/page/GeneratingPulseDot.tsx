import { StyleSheet } from 'react-native';
import Animated, { Easing, useAnimatedStyle } from 'react-native-reanimated';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useLoop } from '@/ui/useLoop';

const DIMMED = 0.38;
const FADE = { duration: 750, easing: Easing.inOut(Easing.ease) };

/** Breathes while an answer is being written. */
export function GeneratingPulseDot() {
  const { colors } = useAppTheme();
  const dimming = useLoop(FADE, 'back');
  const style = useAnimatedStyle(() => ({ opacity: 1 - dimming.get() * (1 - DIMMED) }));
  return <Animated.View aria-hidden style={[styles.dot, { backgroundColor: colors.accent }, style]} />;
}

const styles = StyleSheet.create({ dot: { borderRadius: 5, height: 10, width: 10 } });
