import { useContext } from 'react';
import { StyleSheet, View, type DimensionValue, type StyleProp, type ViewProps, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useLineHeight, type TextLook } from '../AppText';
import { useTextScale } from '../textSize';
import { radii } from '../theme';
import { useAppTheme } from '../ThemeProvider';
import { SkeletonPulseContext, useSkeletonOpacity } from './useSkeletonOpacity';

/** One grey block of a placeholder. */
export function Skeleton({ style }: { style?: StyleProp<ViewStyle> }) {
  const { colors } = useAppTheme();
  const isInGroup = useContext(SkeletonPulseContext) !== null;
  const Block = isInGroup ? View : PulsingView;
  return <Block aria-hidden style={[styles.block, { backgroundColor: colors.hoverSurface }, style]} />;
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

type SkeletonTextLineProps = TextLook & {
  /** A number grows with the text size, as the words do. */
  width?: DimensionValue;
  /** The line height, if the text's own look doesn't tell it. */
  height?: number;
  color?: string;
};

/** One line of a text to come. With the look of its `AppText`, it is as high and lies in the same place. */
export function SkeletonTextLine({ width = '100%', height, color, variant = 'label', ...look }: SkeletonTextLineProps) {
  const style = height === undefined ? look.style : [look.style, { lineHeight: height }];
  const lineHeight = useLineHeight({ ...look, style, variant });
  const isCentred = StyleSheet.flatten(look.style)?.textAlign === 'center';
  const fontScale = useTextScale();
  return (
    <View style={[look.style as ViewStyle, styles.line, isCentred && styles.centred, { height: lineHeight }]}>
      <Skeleton
        style={[
          styles.bar,
          { width: typeof width === 'number' ? width * fontScale : width },
          color !== undefined && { backgroundColor: color },
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { borderRadius: 4, height: '60%', maxWidth: '100%' },
  // A block may take over the style of what it stands for, whose border would be black.
  block: { borderColor: 'transparent', borderRadius: radii.sm },
  centred: { alignItems: 'center', alignSelf: 'stretch' },
  line: { justifyContent: 'center', maxWidth: '100%' },
});
