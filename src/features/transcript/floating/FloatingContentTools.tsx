/*
 * Puts a page's tools in one of two places, depending on `verticalBarEdge`. Without an edge they
 * are a row at the top of the page, set off from its right side. With one they become a column
 * along that edge, and if a host is named, a portal draws them there instead of inside the page.
 */
import type { ReactNode } from 'react';
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import Animated, { LinearTransition, type AnimatedStyle } from 'react-native-reanimated';
import type { EdgeInsets } from 'react-native-safe-area-context';
import { elevations, pageLayers } from '@/ui/layers';
import { getRailAccessoryBottom, getRailTabBarOffset, RAIL_TAB_BAR_WIDTH } from '@/ui/layout/shellBars';
import type { VerticalBarEdge } from '@/ui/layout/windowClass';
import { useAppMotion } from '@/ui/MotionProvider';
import { OverlayPortal } from '@/ui/overlay/OverlayHost';
import { motion, radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useFloatingSurfaceColor } from './useFloatingSurfaceColor';

export type FloatingToolsPlace = {
  /** From the right edge of the page. */
  contentRight: number;
  /** Where the tools go when the main navigation stands beside a vertical system bar. */
  hostName: string | null;
  /**
   * Read only for the column; the row is placed by `contentRight` alone.
   */
  insets: EdgeInsets;
  verticalBarEdge: VerticalBarEdge;
};

type FloatingContentToolsProps = FloatingToolsPlace & {
  children: ReactNode;
  /** Unique within the host. */
  portalName: string;
  /**
   * Applied last, so it can override the colours and the place set here.
   */
  style?: StyleProp<AnimatedStyle<ViewStyle>>;
  testID: string;
};

/** A page's tools: a pill over its top right, or a column on the rail of the main navigation. */
export function FloatingContentTools({
  children,
  contentRight,
  hostName,
  insets,
  portalName,
  style,
  testID,
  verticalBarEdge,
}: FloatingContentToolsProps) {
  const { colors } = useAppTheme();
  const { reduceMotion } = useAppMotion();
  const surface = useFloatingSurfaceColor();
  // The edge names both the inset that is read and the style property that is set: `left` gives a
  // `left` offset worked out from `insets.left`.
  const place = verticalBarEdge
    ? [
        styles.column,
        { bottom: getRailAccessoryBottom(insets.bottom) },
        { [verticalBarEdge]: getRailTabBarOffset(insets[verticalBarEdge]) },
      ]
    : [styles.row, { right: contentRight }];
  // The key differs between the two layouts, so a change of layout mounts a new view. With one
  // shared key, the layout transition would try to slide the row into the column.
  const tools = (
    <Animated.View
      key={verticalBarEdge ? 'vertical-bar' : 'content'}
      layout={reduceMotion ? undefined : LinearTransition.duration(motion.fast)}
      style={[styles.pill, { backgroundColor: surface, borderColor: colors.border }, place, style]}
      testID={testID}
    >
      {children}
    </Animated.View>
  );
  // A column without a host is drawn where the component stands. The host's name is put before the
  // portal's, so the same `portalName` under two hosts gives two different names.
  if (!verticalBarEdge || !hostName) return tools;
  return (
    <OverlayPortal host={hostName} name={`${hostName}:${portalName}`}>
      {tools}
    </OverlayPortal>
  );
}

const styles = StyleSheet.create({
  column: { flexDirection: 'column', paddingVertical: spacing.xxs, width: RAIL_TAB_BAR_WIDTH },
  pill: {
    alignItems: 'center',
    borderRadius: radii.pill,
    borderWidth: 1,
    elevation: elevations.tools,
    gap: spacing.xxs,
    position: 'absolute',
    zIndex: pageLayers.tools,
  },
  row: { flexDirection: 'row', padding: 2, top: 0 },
});
