import { StyleSheet, View } from 'react-native';
import Animated, { type AnimatedStyle } from 'react-native-reanimated';
import type { BlurTarget } from '@/ui/glass/PlayerGlass';
import { useAppTheme } from '@/ui/ThemeProvider';
import { BlurBackdrop } from './BlurBackdrop';

type GlassLayerProps = {
  blurTarget: BlurTarget;
  /** Opacity of the glass, from 0 to 1. */
  fadeStyle: AnimatedStyle<{ opacity: number }>;
  showBottomBorder?: boolean;
};

/** The glass of bars that float over scrolling content; fills its parent. */
export function GlassLayer({ blurTarget, fadeStyle, showBottomBorder = true }: GlassLayerProps) {
  const { colors, isDark } = useAppTheme();
  return (
    <Animated.View style={[styles.fill, fadeStyle]}>
      <BlurBackdrop isDark={isDark} target={blurTarget} />
      <View style={[styles.fill, isDark ? styles.darkWash : styles.lightWash]} />
      {showBottomBorder && <View style={[styles.border, { backgroundColor: colors.border }]} />}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  border: { bottom: 0, height: StyleSheet.hairlineWidth, left: 0, position: 'absolute', right: 0 },
  darkWash: { backgroundColor: 'rgba(18, 16, 25, 0.84)' },
  fill: { bottom: 0, left: 0, pointerEvents: 'none', position: 'absolute', right: 0, top: 0 },
  lightWash: { backgroundColor: 'rgba(251, 250, 247, 0.86)' },
});
