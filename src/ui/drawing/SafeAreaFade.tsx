import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import { pageLayers } from '../layers';
import { useAppTheme } from '../ThemeProvider';
import { LinearFade } from './LinearFade';

const stops = [
  [0, 1],
  [0.42, 0.96],
  [0.72, 0.72],
  [1, 0],
] as const;

type SafeAreaFadeProps = { height: number; style?: ComponentProps<typeof Animated.View>['style']; testID?: string };

/** Fades content that scrolls under the status bar, so that the clock stays readable. */
export function SafeAreaFade({ height, style, testID }: SafeAreaFadeProps) {
  const { colors } = useAppTheme();
  return (
    <Animated.View style={[styles.band, { height }, style]} testID={testID}>
      <LinearFade color={colors.background} direction="down" stops={stops} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  band: { left: 0, pointerEvents: 'none', position: 'absolute', right: 0, top: 0, zIndex: pageLayers.statusBarFade },
});
