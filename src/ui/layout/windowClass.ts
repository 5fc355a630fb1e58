import type { EdgeInsets } from 'react-native-safe-area-context';
import { asLength, type SideInsets, type Size } from './length';

const MEDIUM_WINDOW_MIN_WIDTH = 600;
const EXPANDED_WINDOW_MIN_WIDTH = 1024;

export type WindowClass = 'compact' | 'medium' | 'expanded';

/** The side of the window that a vertical system bar occupies. */
export type VerticalBarEdge = 'left' | 'right' | null;

/** Where the main navigation is drawn: tab bar, rail beside a vertical system bar, panel, or bar over the content. */
export type NavigationPlacement = 'bottom' | 'rail' | 'sidebar' | 'floating';

/** What the whole interface agrees on about its window. */
export type LayoutEnvironment = {
  navigationPlacement: NavigationPlacement;
  verticalBarEdge: VerticalBarEdge;
  windowClass: WindowClass;
};

export function getWindowClass(width: number): WindowClass {
  if (width >= EXPANDED_WINDOW_MIN_WIDTH) return 'expanded';
  return width >= MEDIUM_WINDOW_MIN_WIDTH ? 'medium' : 'compact';
}

export function getMainNavigationPlacement(
  windowClass: WindowClass,
  verticalBarEdge: VerticalBarEdge,
  isSidebarAllowed = false,
): NavigationPlacement {
  if (verticalBarEdge) return 'rail';
  if (isSidebarAllowed && windowClass === 'expanded') return 'sidebar';
  return windowClass === 'compact' ? 'bottom' : 'floating';
}

export function getLayoutEnvironment(
  windowWidth: number,
  verticalBarEdge: VerticalBarEdge,
  isSidebarAllowed = false,
): LayoutEnvironment {
  const windowClass = getWindowClass(windowWidth);
  return {
    navigationPlacement: getMainNavigationPlacement(windowClass, verticalBarEdge, isSidebarAllowed),
    verticalBarEdge,
    windowClass,
  };
}

export function isPhoneScreen({ width, height }: Size): boolean {
  return Math.min(width, height) < MEDIUM_WINDOW_MIN_WIDTH;
}

export function getVerticalBarSide(reportedEdge: string | null, isRightToLeft: boolean): VerticalBarEdge {
  if (reportedEdge === null) return null;
  return (reportedEdge === 'leading') === isRightToLeft ? 'right' : 'left';
}

/**
 * Keeps the navigation where it was when the system loses sight of its bar for a moment. A large portrait window can
 * tell for itself: there the bar is gone once its inset is.
 */
export function getSettledVerticalBarEdge(
  reported: VerticalBarEdge,
  remembered: VerticalBarEdge,
  window: Size,
  insets: SideInsets,
): VerticalBarEdge {
  if (remembered === null) return reported;
  if (window.width > window.height || isPhoneScreen(window)) return reported ?? remembered;
  return asLength(insets[remembered]) > 0 ? remembered : null;
}

const TOP_INSET_BESIDE_VERTICAL_BAR = 28;

export function getVerticalBarSafeAreaInsets(insets: EdgeInsets, verticalBarEdge: VerticalBarEdge): EdgeInsets {
  if (!verticalBarEdge || asLength(insets.top) >= TOP_INSET_BESIDE_VERTICAL_BAR) return insets;
  return { ...insets, top: TOP_INSET_BESIDE_VERTICAL_BAR };
}
