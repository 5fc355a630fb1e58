import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { pageLayers } from '@/ui/layers';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { along } from './collapse';
import type { CollapsibleDetailHeader } from './useCollapsibleDetailHeader';
import { readFirst } from '@/ui/readFirst';

/** Over the last points before the toolbar stops, its glass replaces that of the header. */
const PIN_FADE = 12;

/** How visible the glass of a header is that has a `PinnedToolbar` below it. */
export function getHeaderGlassVisibility(scrollOffset: number, pinOffset: number): number {
  'worklet';
  return along(scrollOffset, 1, 0, pinOffset - PIN_FADE, pinOffset);
}

/** Between the header and the controls. */
export const PINNED_TOOLBAR_GAP = spacing.xs;

type PinnedToolbarProps = {
  header: CollapsibleDetailHeader;
  /** The scroll offset at which the toolbar stops. */
  pinOffset: number;
  /** The same as in the header. */
  glass: ReactNode;
  /** When the line below the toolbar is drawn. */
  line: 'always' | 'pinned';
  onHeightChange: (height: number) => void;
  testID: string;
  children: ReactNode;
};

/** Moves with the lower edge of the header and stops below the small header. */
export function PinnedToolbar({
  header,
  pinOffset,
  glass,
  line,
  onHeightChange,
  testID,
  children,
}: PinnedToolbarProps) {
  const { colors } = useAppTheme();
  const { compactHeaderHeight, expandedHeaderHeight, scrollY, sideInsets } = header;
  const moveStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: -Math.min(scrollY.get(), pinOffset) }],
  }));
  const glassStyle = useAnimatedStyle(() => ({ opacity: 1 - getHeaderGlassVisibility(scrollY.get(), pinOffset) }));
  const edge = <View style={[styles.edge, { backgroundColor: colors.border }]} />;
  return (
    <Animated.View
      onLayout={({ nativeEvent }) => onHeightChange(Math.ceil(nativeEvent.layout.height))}
      style={[styles.toolbar, { top: expandedHeaderHeight }, moveStyle]}
      testID={testID}
    >
      {/* It also lies behind the small header. Two pieces of glass would show a seam. */}
      <Animated.View style={[styles.glass, { top: -compactHeaderHeight }, glassStyle]}>
        {glass}
        {line === 'pinned' && edge}
      </Animated.View>
      <View style={{ paddingLeft: sideInsets.left + spacing.md, paddingRight: sideInsets.right + spacing.md }}>
        {children}
      </View>
      {line === 'always' && edge}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  toolbar: {
    ...readFirst,
    left: 0,
    paddingTop: PINNED_TOOLBAR_GAP,
    pointerEvents: 'box-none',
    position: 'absolute',
    right: 0,
    zIndex: pageLayers.toolbar,
  },
  glass: { bottom: 0, left: 0, pointerEvents: 'none', position: 'absolute', right: 0 },
  edge: {
    bottom: 0,
    height: StyleSheet.hairlineWidth,
    left: 0,
    pointerEvents: 'none',
    position: 'absolute',
    right: 0,
  },
});
