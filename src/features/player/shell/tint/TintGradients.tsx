import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated';
import type { PlayerTint } from '@/features/cards/tint/playerTint';
import type { Size } from '@/ui/layout/length';
import { partOf, type Rect } from '../morph';
import type { usePlayerTint } from './usePlayerTint';

type TintGradientsProps = {
  progress: SharedValue<number>;
  rect: SharedValue<Rect>;
  /** Of the open player. */
  size: Size;
  tint: ReturnType<typeof usePlayerTint>;
};

/** The cover's colours behind the open player. Those of the next cover fade in over them. */
export function TintGradients({ progress, rect, size, tint: { current, previous, reveal } }: TintGradientsProps) {
  const { height, width } = size;
  // Drawn once at full size and then scaled. Drawing a gradient in every frame is slow.
  const fit = useAnimatedStyle(() => ({
    transform: [{ scaleX: rect.get().width / width }, { scaleY: rect.get().height / height }],
  }));
  const outgoing = useAnimatedStyle(() => ({ opacity: partOf(progress.get(), 0.2, 1) * (1 - reveal.get()) }));
  const incoming = useAnimatedStyle(() => ({ opacity: partOf(progress.get(), 0.2, 1) * reveal.get() }));
  const place = [styles.gradient, { height, width }, fit];
  return (
    <>
      {previous && (
        <Animated.View style={[place, outgoing]}>
          <Gradient tint={previous} />
        </Animated.View>
      )}
      {current && (
        <Animated.View style={[place, incoming]}>
          <Gradient tint={current} />
        </Animated.View>
      )}
    </>
  );
}

const Gradient = ({ tint }: { tint: PlayerTint }) => (
  <LinearGradient colors={[tint.gradientTop, tint.gradientBottom]} style={StyleSheet.absoluteFill} />
);

const styles = StyleSheet.create({
  gradient: { left: 0, pointerEvents: 'none', position: 'absolute', top: 0, transformOrigin: 'top left' },
});
