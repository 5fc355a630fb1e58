import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import Animated, { type AnimatedStyle } from 'react-native-reanimated';
import { fadeOut, LinearFade } from '@/ui/drawing/LinearFade';
import { FLOATING_CONTENT_TOOLS_HEIGHT } from '@/ui/layout/contentTools';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type TextCoverProps = {
  /** Height of the free area above the tools. */
  above: number;
  /** How far below the upper edge of the tools the text of a located paragraph begins. */
  textTop: number;
  style: StyleProp<AnimatedStyle<ViewStyle>>;
};

/**
 * Hides the text that passes below the floating tools. It fades out below them: between them, a half line of text would
 * catch the eye at each step. It ends in the upper margin of the line that a located paragraph begins with.
 */
export function TextCover({ above, textTop, style }: TextCoverProps) {
  const { colors } = useAppTheme();
  return (
    <Animated.View style={[styles.cover, { height: above + textTop + spacing.xxs, top: -above }, style]}>
      <View style={{ backgroundColor: colors.background, height: above + FLOATING_CONTENT_TOOLS_HEIGHT }} />
      <View style={styles.fade}>
        <LinearFade color={colors.background} direction="down" stops={fadeOut} />
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  fade: { flex: 1 },
  cover: { left: 0, pointerEvents: 'none', position: 'absolute', right: 0 },
});
