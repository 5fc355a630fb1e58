import { useEffect } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useAppMotion } from './MotionProvider';
import { motion } from './theme';
import { useAppTheme } from './ThemeProvider';

type ProgressBarProps = {
  /** Percent. Anything that is not a number counts as 0. */
  progress: number;
  /** Without a name the bar is decoration to a screen reader. */
  label?: string;
  color?: string;
  trackColor?: string;
  style?: StyleProp<ViewStyle>;
};

export function ProgressBar({ progress, label, color, trackColor, style }: ProgressBarProps) {
  const { colors } = useAppTheme();
  const { reduceMotion } = useAppMotion();
  const percent = Number.isFinite(progress) ? Math.min(100, Math.max(0, progress)) : 0;
  const shown = useSharedValue(percent);

  useEffect(() => {
    shown.set(withTiming(percent, { duration: reduceMotion ? 0 : motion.standard }));
  }, [percent, reduceMotion, shown]);

  const fill = useAnimatedStyle(() => ({ width: `${shown.get()}%` }));
  return (
    <View
      accessibilityLabel={label}
      accessibilityRole="progressbar"
      accessible={label !== undefined}
      aria-hidden={label === undefined}
      aria-valuemax={100}
      aria-valuemin={0}
      aria-valuenow={Math.round(percent)}
      style={[styles.track, { backgroundColor: trackColor ?? colors.border }, style]}
    >
      <Animated.View style={[styles.fill, { backgroundColor: color ?? colors.accent }, fill]} />
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { borderRadius: 8, height: '100%' },
  track: { borderRadius: 8, height: 5, overflow: 'hidden' },
});
