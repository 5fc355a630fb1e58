import { useSegments } from 'expo-router';
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PlayerGlass, usePlayerGlassShadow, type BlurTarget } from '@/ui/glass/PlayerGlass';
import { appLayers } from '@/ui/layers';
import {
  FLOATING_PLAYER_GAP,
  FLOATING_TAB_BAR_PADDING,
  getRailTabBarBottom,
  getRailTabBarOffset,
  MINI_PLAYER_HEIGHT,
  MINI_PLAYER_HORIZONTAL_INSET,
  RAIL_TAB_BAR_WIDTH,
} from '@/ui/layout/shellBars';
import { getMainTabFromSegments } from '@/ui/layout/shellRoutes';
import type { VerticalBarEdge } from '@/ui/layout/windowClass';
import { useInsetsOrNone } from '@/ui/screenInsets';
import { solid } from '@/ui/solid';
import { radii } from '@/ui/theme';
import { FloatingTabItem } from './FloatingTabItem';
import { useTabItems } from './useTabItems';

type FloatingTabBarProps = {
  blurTarget?: BlurTarget;
  /** The side of the window that has a vertical system bar. The tabs then stand beside it in a column, as icons. */
  verticalBarEdge?: VerticalBarEdge;
};

/** The main navigation of windows that are too wide for a bar along their bottom edge. */
export const FloatingTabBar = memo(function FloatingTabBar({
  blurTarget,
  verticalBarEdge = null,
}: FloatingTabBarProps) {
  const activeTab = useActiveMainTab();
  const items = useTabItems('floating-tab');
  const shadow = usePlayerGlassShadow();
  const place = useBarPlace(verticalBarEdge);
  const rail = verticalBarEdge !== null;

  return (
    <View
      accessibilityRole="tablist"
      style={[styles.bar, rail ? styles.rail : styles.floating, place, shadow]}
      testID={rail ? 'rail-tab-bar' : 'floating-tab-bar'}
    >
      <PlayerGlass blurTarget={blurTarget} borderRadius={radii.pill} />
      {items.map((item) => (
        <FloatingTabItem active={item.name === activeTab} item={item} key={item.name} rail={rail} />
      ))}
    </View>
  );
});

/** The tab in front, or the one from which the page in front was opened. */
function useActiveMainTab() {
  const current = getMainTabFromSegments(useSegments());
  const [remembered, setRemembered] = useState(current);
  if (current && current !== remembered) setRemembered(current);
  return current ?? remembered;
}

function useBarPlace(edge: VerticalBarEdge) {
  const insets = useInsetsOrNone();
  if (edge === null) {
    return { bottom: insets.bottom + FLOATING_PLAYER_GAP, left: insets.left + MINI_PLAYER_HORIZONTAL_INSET };
  }
  return { bottom: getRailTabBarBottom(insets.bottom), [edge]: getRailTabBarOffset(insets[edge]) };
}

const styles = StyleSheet.create({
  bar: { ...solid, borderRadius: radii.pill, position: 'absolute', zIndex: appLayers.tabBar },
  floating: { flexDirection: 'row', height: MINI_PLAYER_HEIGHT, paddingHorizontal: FLOATING_TAB_BAR_PADDING },
  rail: { paddingVertical: FLOATING_TAB_BAR_PADDING, width: RAIL_TAB_BAR_WIDTH },
});
