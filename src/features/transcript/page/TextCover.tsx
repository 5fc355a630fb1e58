import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import Animated, { type AnimatedStyle } from 'react-native-reanimated';
import { fadeOut, LinearFade } from '@/ui/drawing/LinearFade';
import { FLOATING_CONTENT_TOOLS_HEIGHT } from '@/ui/layout/contentTools';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/** Below the tools: between them, a half line of text would catch the eye at each step. */
const FADE = spacing.md;

/** Ends in the upper margin of the line that a located paragraph begins with. */
const HEIGHT = FLOATING_CONTENT_TOOLS_HEIGHT + FADE;

/** Hides the text that passes below the floating tools. `above` is the height of the free area above them. */
export function TextCover({ above, style }: { above: number; style: StyleProp<AnimatedStyle<ViewStyle>> }) {
  const { colors } = useAppTheme();
  return (
    <Animated.View style={[styles.cover, { height: above + HEIGHT, top: -above }, style]}>
      <View style={[styles.solid, { backgroundColor: colors.background }]} />
      <View style={styles.fade}>
        <LinearFade color={colors.background} direction="down" stops={fadeOut} />
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  solid: { flex: 1 },
  fade: { height: FADE },
  cover: { left: 0, pointerEvents: 'none', position: 'absolute', right: 0 },
});
