import { useLayoutEffect, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated';
import { along } from '@/features/cards/detail/collapse';
import { useMeasuredHeight } from '@/features/cards/detail/useMeasuredHeight';
import { BlurBackdrop } from '@/features/cards/glass/BlurBackdrop';
import type { BlurTarget } from '@/ui/glass/PlayerGlass';
import { pageLayers } from '@/ui/layers';
import { readFirst } from '@/ui/readFirst';
import { useInsetsOrNone } from '@/ui/screenInsets';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import {
  ESTIMATED_NAVIGATION_HEIGHT,
  ESTIMATED_SHORTCUTS_HEIGHT,
  getLibraryHeaderGeometry,
  HEADER_GAP,
} from './headerGeometry';
import { LibraryWash } from './LibraryWash';

type LibraryHeaderProps = {
  blurTarget: BlurTarget;
  /** The offset of the list in sight. */
  progress: SharedValue<number>;
  /** Folds away first. */
  shortcuts: ReactNode;
  tabs: ReactNode;
  toolbar: ReactNode;
  onHeightChange: (height: number) => void;
};

/** Floats over the lists of the Library and folds as they scroll, until tabs and toolbar alone lie on glass. */
export function LibraryHeader({ blurTarget, progress, shortcuts, tabs, toolbar, onHeightChange }: LibraryHeaderProps) {
  const { colors } = useAppTheme();
  const { top, left, right } = useInsetsOrNone();
  const shortcutsSize = useMeasuredHeight('shortcuts', ESTIMATED_SHORTCUTS_HEIGHT);
  const navigationSize = useMeasuredHeight('navigation', ESTIMATED_NAVIGATION_HEIGHT);
  const { collapse, height } = getLibraryHeaderGeometry({
    topInset: top,
    shortcuts: shortcutsSize.height,
    navigation: navigationSize.height,
  });
  // Before the first frame is drawn, so that the list below doesn't jump.
  useLayoutEffect(() => onHeightChange(height), [height, onHeightChange]);

  const bodyStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: -Math.min(progress.get(), collapse) }],
  }));
  const washStyle = useAnimatedStyle(() => ({ opacity: along(progress.get() / collapse, 1, 0, 0.6, 1) }));
  const shortcutsStyle = useAnimatedStyle(() => ({ opacity: along(progress.get() / collapse, 1, 0, 0, 0.72) }));
  const glassStyle = useAnimatedStyle(() => ({ opacity: progress.get() >= collapse ? 1 : 0 }));

  return (
    <View style={[styles.layer, { height }]}>
      <Animated.View style={[styles.glass, { height: top + navigationSize.height }, glassStyle]}>
        <LibraryGlass blurTarget={blurTarget} />
      </Animated.View>
      <Animated.View style={[styles.body, { height }, bodyStyle]}>
        <Animated.View style={[styles.wash, { backgroundColor: colors.background }, washStyle]}>
          <LibraryWash headerHeight={height} top={0} />
        </Animated.View>
        <Animated.View
          style={[
            styles.shortcuts,
            { left: left + spacing.md, right: right + spacing.md, top: top + HEADER_GAP },
            shortcutsStyle,
          ]}
        >
          <View {...shortcutsSize.box}>{shortcuts}</View>
        </Animated.View>
        <View {...navigationSize.box} style={[styles.navigation, { left, right, top: top + collapse }]}>
          <View style={styles.row}>{tabs}</View>
          <View style={[styles.row, styles.toolbar]}>{toolbar}</View>
        </View>
        <View style={[styles.border, { backgroundColor: colors.border }]} />
      </Animated.View>
    </View>
  );
}

function LibraryGlass({ blurTarget }: { blurTarget: BlurTarget }) {
  const { isDark } = useAppTheme();
  return (
    <>
      <BlurBackdrop isDark={isDark} target={blurTarget} />
      <View style={[StyleSheet.absoluteFill, isDark ? styles.darkTint : styles.lightTint]} />
    </>
  );
}

const pinned = { left: 0, position: 'absolute', right: 0, top: 0 } as const;

const styles = StyleSheet.create({
  layer: { ...pinned, ...readFirst, pointerEvents: 'box-none', zIndex: pageLayers.header },
  glass: { ...pinned, pointerEvents: 'none' },
  darkTint: { backgroundColor: 'rgba(18, 25, 32, 0.80)' },
  lightTint: { backgroundColor: 'rgba(248, 244, 238, 0.78)' },
  body: { ...pinned, overflow: 'hidden', pointerEvents: 'box-none' },
  wash: { ...pinned, bottom: 0, pointerEvents: 'none' },
  shortcuts: { position: 'absolute' },
  navigation: { pointerEvents: 'box-none', position: 'absolute' },
  row: { paddingHorizontal: spacing.md },
  toolbar: { justifyContent: 'center', minHeight: 46 },
  border: { bottom: 0, height: StyleSheet.hairlineWidth, left: 0, position: 'absolute', right: 0 },
});
