import { StyleSheet, View } from 'react-native';
import { useAppTheme } from '../ThemeProvider';
import { fadeIn, fadeOut, LinearFade } from './LinearFade';

type HorizontalRailFadeOverlaysProps = {
  canScrollLeft: boolean;
  canScrollRight: boolean;
  leftWidth: number;
  rightWidth: number;
  leftTestID?: string;
  rightTestID?: string;
};

/** Lies over a rail. An edge fades into the page while the rail can scroll further that way. */
export function HorizontalRailFadeOverlays({
  canScrollLeft,
  canScrollRight,
  leftWidth,
  rightWidth,
  leftTestID,
  rightTestID,
}: HorizontalRailFadeOverlaysProps) {
  const { colors } = useAppTheme();
  const fade = { color: colors.background, direction: 'right' } as const;
  return (
    <>
      {canScrollLeft && (
        <View style={[styles.edge, { left: 0, width: leftWidth }]} testID={leftTestID}>
          <LinearFade {...fade} stops={fadeOut} />
        </View>
      )}
      {canScrollRight && (
        <View style={[styles.edge, { right: 0, width: rightWidth }]} testID={rightTestID}>
          <LinearFade {...fade} stops={fadeIn} />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  edge: { bottom: 0, pointerEvents: 'none', position: 'absolute', top: 0 },
});
