import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { useAppMotion } from '@/ui/MotionProvider';
import { useAppTheme } from '@/ui/ThemeProvider';

const DIMMED = 0.38;
const FADE = { duration: 750, easing: Easing.inOut(Easing.ease) };

/** Breathes while an answer is being written. */
export function GeneratingPulseDot() {
  const { colors } = useAppTheme();
  const { reduceMotion } = useAppMotion();
  const opacity = useSharedValue(1);
  useEffect(() => {
    if (reduceMotion) return;
    opacity.set(withRepeat(withTiming(DIMMED, FADE), -1, true));
    return () => {
      cancelAnimation(opacity);
      opacity.set(1);
    };
  }, [opacity, reduceMotion]);
  const style = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  return <Animated.View aria-hidden style={[styles.dot, { backgroundColor: colors.accent }, style]} />;
}

const styles = StyleSheet.create({ dot: { borderRadius: 5, height: 10, width: 10 } });
