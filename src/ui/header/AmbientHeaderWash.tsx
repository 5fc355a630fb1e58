import { useId, useState } from 'react';
import { StyleSheet, View, type LayoutChangeEvent } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { getContentRelativeFocusX } from '../layout/readableColumn';
import { useInsetsOrNone } from '../screenInsets';
import { useAppTheme } from '../ThemeProvider';
import { RadialGlow, type Glow } from './RadialGlow';
import { getWashFade, getWashGlows, type WashTone } from './washTones';

type AmbientHeaderWashProps = {
  /** Below the status bar. */
  height?: number;
  tone?: WashTone;
  testID?: string;
};

/** A soft wash of colour behind the top of a screen. */
export function AmbientHeaderWash({ height = 230, tone = 'violet', testID }: AmbientHeaderWashProps) {
  const { colors, isDark } = useAppTheme();
  const insets = useInsetsOrNone();
  const id = `ambient-wash-${useId().replace(/[^A-Za-z0-9_-]/g, '')}`;
  const [size, setSize] = useState({ width: 0, height: 0 });

  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
    setSize((known) =>
      known.width === layout.width && known.height === layout.height
        ? known
        : { width: layout.width, height: layout.height },
    );

  const [top, middle] = getWashFade(tone, isDark);
  const { left, right } = getWashGlows(tone, isDark);
  // The glows stay over the content, clear of cut-outs at the window's sides.
  const overContent = (glow: Glow) => ({ ...glow, cx: getContentRelativeFocusX(size.width, insets, glow.cx) });

  return (
    <View onLayout={measure} style={[styles.wash, { height: insets.top + height }]} testID={testID}>
      <Svg height="100%" key={[size.width, size.height, insets.left, insets.right].join()} width="100%">
        <Defs>
          <LinearGradient id={`${id}-base`} x1="0" x2="0" y1="0" y2="1">
            <Stop offset={0} stopColor={top} stopOpacity={1} />
            <Stop offset={0.52} stopColor={middle} stopOpacity={0.88} />
            <Stop offset={0.84} stopColor={colors.background} stopOpacity={0.22} />
            <Stop offset={1} stopColor={colors.background} stopOpacity={0} />
          </LinearGradient>
        </Defs>
        <Rect fill={`url(#${id}-base)`} height="100%" width="100%" />
        <RadialGlow {...overContent(left)} id={`${id}-left`} />
        {right.peak > 0 && <RadialGlow {...overContent(right)} id={`${id}-right`} />}
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  wash: { left: 0, pointerEvents: 'none', position: 'absolute', right: 0, top: 0 },
});
