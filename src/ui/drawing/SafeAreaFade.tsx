import { StyleSheet, View } from 'react-native';
import { useAppTheme } from '../ThemeProvider';
import { LinearFade } from './LinearFade';

const stops = [
  [0, 1],
  [0.42, 0.96],
  [0.72, 0.72],
  [1, 0],
] as const;

/** Fades content that scrolls under the status bar, so that the clock stays readable. */
export function SafeAreaFade({ height, testID }: { height: number; testID?: string }) {
  const { colors } = useAppTheme();
  return (
    <View style={[styles.band, { height }]} testID={testID}>
      <LinearFade color={colors.background} direction="down" stops={stops} />
    </View>
  );
}

const styles = StyleSheet.create({
  band: { left: 0, pointerEvents: 'none', position: 'absolute', right: 0, top: 0, zIndex: 10 },
});
