import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import type { PlayerTint } from '@/features/cards/tint/playerTint';
import type { usePlayerTint } from '@/features/player/shell/tint/usePlayerTint';
import { useAppTheme } from '@/ui/ThemeProvider';

/** The sheet in the colours of the clip's cover. Those of the next clip fade in over them. */
export function ClipReviewTintBackground({ tint }: { tint: ReturnType<typeof usePlayerTint> }) {
  const { colors } = useAppTheme();
  const { current, previous, reveal } = tint;
  const outgoing = useAnimatedStyle(() => ({ opacity: 1 - reveal.get() }));
  const incoming = useAnimatedStyle(() => ({ opacity: reveal.get() }));
  return (
    <View
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      style={[styles.layer, { backgroundColor: colors.background }]}
    >
      {previous && (
        <Animated.View style={[styles.layer, outgoing]}>
          <Gradient tint={previous} />
        </Animated.View>
      )}
      {current && (
        <Animated.View style={[styles.layer, incoming]}>
          <Gradient tint={current} />
        </Animated.View>
      )}
    </View>
  );
}

const Gradient = ({ tint }: { tint: PlayerTint }) => (
  <LinearGradient colors={[tint.gradientTop, tint.gradientBottom]} style={StyleSheet.absoluteFill} />
);

const styles = StyleSheet.create({ layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } });
