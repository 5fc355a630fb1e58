import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import Animated, { type AnimatedStyle } from 'react-native-reanimated';
import { LinearFade } from '@/ui/drawing/LinearFade';
import { FLOATING_CONTENT_TOOLS_HEIGHT } from '@/ui/layout/contentTools';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

const STOPS = [
  [0, 1],
  [0.6, 0.92],
  [1, 0],
] as const;

/** Fades the text that passes below the floating tools, so that both stay readable. */
export function TextCover({ style }: { style: StyleProp<AnimatedStyle<ViewStyle>> }) {
  const { colors } = useAppTheme();
  return (
    <Animated.View style={[styles.cover, style]}>
      <LinearFade color={colors.background} direction="down" idPrefix="transcript-cover" stops={STOPS} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  /** From the header above the page to where the text of a located paragraph begins. */
  cover: {
    height: spacing.sm + FLOATING_CONTENT_TOOLS_HEIGHT + spacing.xxs,
    left: 0,
    pointerEvents: 'none',
    position: 'absolute',
    right: 0,
    top: -spacing.sm,
  },
});
