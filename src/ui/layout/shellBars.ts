import { spacing } from '../theme';
import { asLength } from './length';
import { MAIN_TAB_NAMES } from './shellRoutes';
import type { WindowClass } from './windowClass';

/** Height of the bottom tab bar above the bottom safe-area inset. */
const TAB_BAR_CONTENT_HEIGHT = 62;

/** Between a floating bar or row and what it sits above. */
export const FLOATING_PLAYER_GAP = 8;
/** The floating tab bar is as high as the mini player beside it. */
export const MINI_PLAYER_HEIGHT = 58;
export const MINI_PLAYER_HORIZONTAL_INSET = spacing.sm;

export const FLOATING_TAB_BAR_PADDING = 4;
export const FLOATING_TAB_ITEM_WIDTH = 76;

export const RAIL_TAB_BAR_WIDTH = 52;
export const RAIL_TAB_ITEM_HEIGHT = 52;
const RAIL_TAB_BAR_HEIGHT = MAIN_TAB_NAMES.length * RAIL_TAB_ITEM_HEIGHT + 2 * FLOATING_TAB_BAR_PADDING;

const FLOATING_BAND = MINI_PLAYER_HEIGHT + FLOATING_PLAYER_GAP;

export function getTabBarHeight(bottomInset: number): number {
  return TAB_BAR_CONTENT_HEIGHT + asLength(bottomInset);
}

function floatingTabBarVisible(windowClass: WindowClass): boolean {
  return windowClass !== 'compact';
}

export function getFloatingTabBarWidth(windowClass: WindowClass, itemCount: number): number {
  if (!floatingTabBarVisible(windowClass)) return 0;
  return itemCount * FLOATING_TAB_ITEM_WIDTH + 2 * FLOATING_TAB_BAR_PADDING;
}

/** The rail's distance from the bottom edge of the window. */
export function getRailTabBarBottom(bottomInset: number): number {
  return Math.max(spacing.md, asLength(bottomInset) - 12);
}

/** The rail's distance from its side of the window: centred on the system's bar. */
export function getRailTabBarOffset(sideInset: number): number {
  return Math.max(0, (asLength(sideInset) + 12) / 2 - RAIL_TAB_BAR_WIDTH / 2);
}

/** The bottom of what is stacked above the rail. */
export function getRailAccessoryBottom(bottomInset: number): number {
  return getRailTabBarBottom(bottomInset) + RAIL_TAB_BAR_HEIGHT + FLOATING_PLAYER_GAP;
}

/** How far above the window's bottom edge the floating player sits. */
export function getPlayerOverlayBottom(bottomInset: number, isInsideTabs: boolean): number {
  return (isInsideTabs ? getTabBarHeight(bottomInset) : asLength(bottomInset)) + FLOATING_PLAYER_GAP;
}

/**
 * The height at the window's bottom that the shell covers and content keeps free. The clip review's player stands beside
 * the mini player, so it needs no height of its own.
 */
export function getShellOverlayContentInset(
  isInsideTabs: boolean,
  isPlayerVisible: boolean,
  extraHeight = 0,
  hasFloatingNavigation = false,
): number {
  const extra = isPlayerVisible ? asLength(extraHeight) : 0;
  if (hasFloatingNavigation) return FLOATING_BAND + extra;
  const tabBar = isInsideTabs ? TAB_BAR_CONTENT_HEIGHT : 0;
  return tabBar + (isPlayerVisible ? FLOATING_BAND : 0) + extra;
}
