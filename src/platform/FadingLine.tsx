import { StyleSheet } from 'react-native';
import Animated, { useAnimatedProps } from 'react-native-reanimated';
import { LINE_FADE, type FadingLineProps } from './FadingLine.types';

/**
 * Cuts off a line that is too long, softly and on any background. Android fades the edges of scroll views itself; this
 * one never scrolls.
 */
export function FadingLine({ startFade, children }: FadingLineProps) {
  const fading = useAnimatedProps(() => ({
    fadingEdgeLength: { start: Math.round(startFade.get()), end: LINE_FADE },
  }));
  return (
    <Animated.ScrollView
      animatedProps={fading}
      horizontal
      scrollEnabled={false}
      showsHorizontalScrollIndicator={false}
      style={styles.line}
    >
      {children}
    </Animated.ScrollView>
  );
}

const styles = StyleSheet.create({ line: { flexGrow: 0, pointerEvents: 'none' } });
