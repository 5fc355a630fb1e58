/*
 * Paints a collection's background as SVG from its number alone, so the same number gives the same
 * palette and centre. The drawing starts with an assumed size and is redrawn in real units once
 * `onLayout` reports the parent's. Layers go from back to front: base gradient, glow, rings with a
 * filled dot, and a white sheen over them all.
 */
import { memo, useState } from 'react';
import { StyleSheet, View, type LayoutChangeEvent, type StyleProp, type ViewStyle } from 'react-native';
import Svg, { Circle, Defs, G, LinearGradient, RadialGradient, Rect, Stop } from 'react-native-svg';
import { useDrawingId } from '@/ui/drawing/useDrawingId';
import { getCollectionLook } from './collectionPalettes';

/** From the inside out: radius, stroke width, opacity. */
const RINGS = [
  [34, 1.4, 0.34],
  [58, 1, 0.27],
  [84, 1, 0.21],
  [114, 1, 0.15],
  [148, 1, 0.1],
  [186, 1, 0.06],
] as const;

/**
 * The background of a collection, which has no picture: rings and a glow that follow from its number. Fills its
 * parent.
 */
export const CollectionTexture = memo(function CollectionTexture({
  seq,
  style,
}: {
  seq: number;
  style?: StyleProp<ViewStyle>;
}) {
  const { palette, anchor } = getCollectionLook(seq);
  // Used for the first drawing, before the layout is known.
  const [{ width, height }, setSize] = useState({ width: 296, height: 124 });
  // The gradients are found by id through `url(#…)`, so each drawing needs its own ids or it could
  // pick up another's colours.
  const id = useDrawingId(String(seq));
  const [base, glow, sheen] = ['base', 'glow', 'sheen'].map((layer) => `collection-${layer}-${id}`);
  // The rings follow the height: at 124 the scale is about 0.98 and the outermost radius about
  // 183. Below a height of about 69 the scale stays at 0.55.
  const scale = Math.max(0.55, height / 126);
  const center = { cx: width * anchor.x, cy: height * anchor.y };

  const handleLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // An empty layout would give a `viewBox` without area, so the last usable size is kept.
    if (layout.width <= 0 || layout.height <= 0) return;
    // Setting an equal size would still render again, since it would be a new object.
    if (layout.width !== width || layout.height !== height) setSize({ width: layout.width, height: layout.height });
  };

  return (
    <View onLayout={handleLayout} style={[styles.texture, { backgroundColor: palette.base }, style]}>
      <Svg height="100%" preserveAspectRatio="none" viewBox={`0 0 ${width} ${height}`} width="100%">
        <Defs>
          <LinearGradient id={base} x1="0" x2="1" y1="0" y2="1">
            <Stop offset={0} stopColor={palette.base} />
            <Stop offset={0.58} stopColor={palette.soft} />
            <Stop offset={1} stopColor={palette.base} />
          </LinearGradient>
          <RadialGradient cx={toPercent(anchor.x)} cy={toPercent(anchor.y)} id={glow} r="64%">
            <Stop offset={0} stopColor={palette.accent} stopOpacity={0.34} />
            <Stop offset={0.52} stopColor={palette.glow} stopOpacity={0.12} />
            <Stop offset={1} stopColor={palette.base} stopOpacity={0} />
          </RadialGradient>
          <LinearGradient id={sheen} x1="0" x2="0.7" y1="0" y2="1">
            <Stop offset={0} stopColor="#FFFFFF" stopOpacity={0.11} />
            <Stop offset={0.45} stopColor="#FFFFFF" stopOpacity={0} />
          </LinearGradient>
        </Defs>
        <Rect fill={`url(#${base})`} height={height} width={width} />
        <Rect fill={`url(#${glow})`} height={height} width={width} />
        <G fill="none" stroke={palette.accent}>
          {RINGS.map(([radius, strokeWidth, opacity]) => (
            <Circle {...center} key={radius} opacity={opacity} r={radius * scale} strokeWidth={strokeWidth} />
          ))}
          <Circle {...center} fill={palette.accent} opacity={0.22} r={10 * scale} stroke="none" />
        </G>
        <Rect fill={`url(#${sheen})`} height={height} width={width} />
      </Svg>
    </View>
  );
});

/**
 * Rounds to whole percents: 0.256 becomes "26%".
 */
const toPercent = (fraction: number) => `${Math.round(fraction * 100)}%`;

/**
 * Touches pass through to whatever the texture lies in, such as a pressable card.
 */
const styles = StyleSheet.create({ texture: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } });
