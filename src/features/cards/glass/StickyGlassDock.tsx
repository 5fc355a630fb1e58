import type { ReactNode } from 'react';
import { StyleSheet, View, type LayoutChangeEvent } from 'react-native';
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated';
import type { BlurTarget } from '@/ui/glass/PlayerGlass';
import { pageLayers } from '@/ui/layers';
import { useAppMotion } from '@/ui/MotionProvider';
import { readFirst } from '@/ui/readFirst';
import { useInsetsOrNone, useNativeHeaderBottom } from '@/ui/screenInsets';
import { spacing } from '@/ui/theme';
import { getDockFadeProgress } from './glassFade';
import { GlassLayer } from './GlassLayer';

type StickyGlassDockProps = {
  scrollY: SharedValue<number>;
  /** Of the title above the dock, which scrolls away. */
  titleBlockHeight: number;
  blurTarget: BlurTarget;
  maxWidth?: number;
  onHeightChange?: (height: number) => void;
  children?: ReactNode;
};

/** Controls below a page's title. They stop below the top bar and then get a glass background. */
export function StickyGlassDock({
  scrollY,
  titleBlockHeight,
  blurTarget,
  maxWidth,
  onHeightChange,
  children,
}: StickyGlassDockProps) {
  const { reduceMotion } = useAppMotion();
  const headerBottom = useNativeHeaderBottom();
  const { left, right } = useInsetsOrNone();

  const dockStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: -Math.min(scrollY.get(), titleBlockHeight) }],
  }));
  const glassStyle = useAnimatedStyle(() => ({
    opacity: getDockFadeProgress(scrollY.get(), titleBlockHeight, reduceMotion),
  }));

  const reportHeight = ({ nativeEvent }: LayoutChangeEvent) => onHeightChange?.(Math.ceil(nativeEvent.layout.height));

  return (
    <Animated.View onLayout={reportHeight} style={[styles.dock, { top: headerBottom + titleBlockHeight }, dockStyle]}>
      <GlassLayer blurTarget={blurTarget} fadeStyle={glassStyle} />
      <View style={[styles.inner, { paddingLeft: spacing.md + left, paddingRight: spacing.md + right }]}>
        <View style={[styles.column, { maxWidth }]}>{children}</View>
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  column: { alignSelf: 'center', pointerEvents: 'box-none', width: '100%' },
  dock: {
    ...readFirst,
    left: 0,
    pointerEvents: 'box-none',
    position: 'absolute',
    right: 0,
    zIndex: pageLayers.toolbar,
  },
  inner: { paddingBottom: spacing.sm, paddingTop: spacing.xs, pointerEvents: 'box-none' },
});
