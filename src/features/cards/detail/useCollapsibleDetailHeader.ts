import { useMemo } from 'react';
import { useWindowDimensions } from 'react-native';
import { useAnimatedScrollHandler, useAnimatedStyle } from 'react-native-reanimated';
import { getCompactLeadingCenterX, useDetailTopNavMetrics } from '@/ui/header/detailTopNav';
import { useAppMotion } from '@/ui/MotionProvider';
import { useInsetsOrNone, useNativeHeaderBottom } from '@/ui/screenInsets';
import { spacing } from '@/ui/theme';
import { along, COLLAPSIBLE_HEADER_END } from './collapse';
import { useCollapse } from './useCollapse';

/** Higher than any header, so it does not limit one. */
const UNLIMITED = 10_000;

/** Offsets count from the lower edge of the top bar; "compact" ones may lie above it. */
type CollapsibleDetailHeaderOptions = {
  collapseDistance?: number;
  coverSize?: number;
  compactCoverSize?: number;
  expandedCoverLeft?: number;
  expandedCoverOffset?: number;
  expandedHeaderOffset: number;
  compactHeaderOffset: number;
  expandedActionOffset: number;
  compactActionOffset: number;
  expandedTabsOffset?: number;
  /** Left out, the tabs stay where they are. */
  compactTabsOffset?: number;
  startsCompact?: boolean;
};

/**
 * The header of a detail page, which shrinks into the top bar as the page scrolls: where its parts stand, and the styles
 * that move them. It draws nothing.
 */
export function useCollapsibleDetailHeader({
  collapseDistance: end = COLLAPSIBLE_HEADER_END,
  coverSize = 112,
  compactCoverSize = 30.24,
  expandedCoverLeft = spacing.md,
  expandedCoverOffset = spacing.md,
  expandedHeaderOffset,
  compactHeaderOffset,
  expandedActionOffset,
  compactActionOffset,
  expandedTabsOffset = 0,
  compactTabsOffset = expandedTabsOffset,
  startsCompact,
}: CollapsibleDetailHeaderOptions) {
  const nativeHeaderBottom = useNativeHeaderBottom();
  const { height: barHeight, inset: barInset } = useDetailTopNavMetrics();
  const { bottom: bottomInset, left, right } = useInsetsOrNone();
  const sideInsets = useMemo(() => ({ left, right }), [left, right]);
  const { reduceMotion } = useAppMotion();
  const collapse = useCollapse(end, startsCompact);
  const { applyScrollOffset, compact, headerProgress } = collapse;

  const expandedHeaderHeight = nativeHeaderBottom + expandedHeaderOffset;
  const compactHeaderHeight = nativeHeaderBottom + compactHeaderOffset;
  const expandedCoverTop = nativeHeaderBottom + expandedCoverOffset;
  const coverShiftX = getCompactLeadingCenterX(barInset, compactCoverSize) - (expandedCoverLeft + coverSize / 2);
  const coverShiftY = nativeHeaderBottom - barHeight / 2 - (expandedCoverTop + coverSize / 2);
  const coverScale = compactCoverSize / coverSize;
  /** How much further right the cover ends while it is expanded. */
  const coverOverhang = Math.max(0, (coverSize - compactCoverSize) / 2 - coverShiftX);
  const actionShift = compactActionOffset - expandedActionOffset;
  const tabsShift = compactTabsOffset - expandedTabsOffset;

  // With reduced motion there are only the two end states.
  const restingAt = reduceMotion ? (compact ? 1 : 0) : null;

  // The open height is no animated value: that would arrive one frame late, and cut off a header that has just been
  // measured.
  const shrinkStyle = useAnimatedStyle(() => {
    const way = restingAt ?? headerProgress.get() / end;
    return { maxHeight: way === 0 ? UNLIMITED : along(way, expandedHeaderHeight, compactHeaderHeight) };
  });
  const coverStyle = useAnimatedStyle(() => {
    const way = restingAt ?? headerProgress.get() / end;
    return {
      transform: [
        { translateX: along(way, 0, coverShiftX) },
        { translateY: along(way, 0, coverShiftY) },
        { scale: along(way, 1, coverScale) },
      ],
    };
  });
  const compactTitleStyle = useAnimatedStyle(() => ({
    opacity: along(restingAt ?? headerProgress.get() / end, 0, 1, 0.62, 0.88),
  }));
  const besideCoverStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: along(restingAt ?? headerProgress.get() / end, coverOverhang, 0) }],
  }));
  const expandedCopyStyle = useAnimatedStyle(() => ({
    opacity: along(restingAt ?? headerProgress.get() / end, 1, 0, 0, 0.56),
  }));
  const descriptionStyle = useAnimatedStyle(() => {
    const way = restingAt ?? headerProgress.get() / end;
    return {
      opacity: along(way, 1, 0, 0, 0.56),
      transform: [{ translateY: reduceMotion ? 0 : along(way, 0, -24, 0, 0.56) }],
    };
  });
  const actionControlStyle = useAnimatedStyle(() => ({
    transform: [{ scale: along(restingAt ?? headerProgress.get() / end, 1, 0.86) }],
  }));
  const actionStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: along(restingAt ?? headerProgress.get() / end, 0, actionShift) }],
  }));
  const tabsStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: along(restingAt ?? headerProgress.get() / end, 0, tabsShift) }],
  }));

  const onScroll = useAnimatedScrollHandler((event) => applyScrollOffset(event.contentOffset.y), [applyScrollOffset]);

  return {
    ...collapse,
    nativeHeaderBottom,
    bottomInset,
    sideInsets,
    expandedHeaderHeight,
    compactHeaderHeight,
    expandedCoverTop,
    expandedActionTop: nativeHeaderBottom + expandedActionOffset,
    expandedTabsTop: nativeHeaderBottom + expandedTabsOffset,
    onScroll,
    headerStyle: [{ height: expandedHeaderHeight }, shrinkStyle],
    coverStyle,
    compactTitleStyle,
    /** Keeps the compact title clear of a cover that is still on its way. */
    besideCoverStyle,
    expandedCopyStyle,
    descriptionStyle,
    actionControlStyle,
    actionStyle,
    tabsStyle,
  };
}

/** On a phone held on its side, the open header would leave no room for the page. */
export const useNeedsCompactHeader = () => useWindowDimensions().height < 480;

export type CollapsibleDetailHeader = ReturnType<typeof useCollapsibleDetailHeader>;
