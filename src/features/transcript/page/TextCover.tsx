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

/** Ends where the text of a located paragraph begins. */
const HEIGHT = FLOATING_CONTENT_TOOLS_HEIGHT + spacing.xxs;

/** Fades the text that passes below the floating tools. `above` is the height of the free area above them. */
export function TextCover({ above, style }: { above: number; style: StyleProp<AnimatedStyle<ViewStyle>> }) {
  const { colors } = useAppTheme();
  return (
    <Animated.View style={[styles.cover, { height: above + HEIGHT, top: -above }, style]}>
      <LinearFade color={colors.background} direction="down" stops={STOPS} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  cover: { left: 0, pointerEvents: 'none', position: 'absolute', right: 0 },
});
