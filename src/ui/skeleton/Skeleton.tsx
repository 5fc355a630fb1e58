import { useContext } from 'react';
import { StyleSheet, View, type DimensionValue, type StyleProp, type ViewProps, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { radii } from '../theme';
import { useAppTheme } from '../ThemeProvider';
import { SkeletonPulseContext, useSkeletonOpacity } from './useSkeletonOpacity';

/** One grey block of a placeholder. */
export function Skeleton({ style }: { style?: StyleProp<ViewStyle> }) {
  const { colors } = useAppTheme();
  const isInGroup = useContext(SkeletonPulseContext) !== null;
  const Block = isInGroup ? View : PulsingView;
  return <Block aria-hidden style={[styles.block, { backgroundColor: colors.cardSecondary }, style]} />;
}

/** A whole placeholder. One animation fades all its blocks and inner groups. */
export function SkeletonGroup(props: ViewProps) {
  const isInGroup = useContext(SkeletonPulseContext) !== null;
  return isInGroup ? <View {...props} /> : <PulsingView {...props} />;
}

function PulsingView({ style, children, ...props }: ViewProps) {
  const pulse = useSkeletonOpacity();
  const fading = useAnimatedStyle(() => ({ opacity: pulse.get() }));
  return (
    <Animated.View {...props} style={[style, fading]}>
      <SkeletonPulseContext value={pulse}>{children}</SkeletonPulseContext>
    </Animated.View>
  );
}

type SkeletonTextLineProps = {
  width?: DimensionValue;
  /** The line height of the text that it replaces. The bar is centred in it. */
  height?: number;
  color?: string;
};

export function SkeletonTextLine({ width = '100%', height = 20, color }: SkeletonTextLineProps) {
  return (
    <View style={[styles.line, { height }]}>
      <Skeleton style={[styles.bar, { height: height * 0.6, width }, color ? { backgroundColor: color } : null]} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { borderRadius: 4 },
  block: { borderRadius: radii.sm },
  line: { justifyContent: 'center' },
});
