import { Platform } from 'react-native';
import { useWindowClass } from '../layout/environment';
import { getNavBarHorizontalInset, getStackHeaderContentHeight } from '../layout/stackHeader';

export const NAV_CIRCLE_SIZE = 36;
/** Between two circular buttons. */
export const NAV_GAP = 6;
/** The cover of a detail page, once its header has shrunk into the top bar. */
export const COMPACT_COVER_SIZE = 28;
/** On each side of a compact title that stands after the back button. */
const COMPACT_LEADING_GAP = 10;

type DetailTopNavMetrics = { height: number; inset: number };

export function useDetailTopNavMetrics(): DetailTopNavMetrics {
  const windowClass = useWindowClass();
  return {
    height: getStackHeaderContentHeight(Platform.OS, windowClass),
    inset: getNavBarHorizontalInset(Platform.OS, windowClass),
  };
}

export function getCompactLeadingSlotWidth(width: number): number {
  return COMPACT_LEADING_GAP + width + COMPACT_LEADING_GAP;
}

/** Where the middle of a compact title lies, counted from the bar's edge. */
export function getCompactLeadingCenterX(inset: number, width: number): number {
  return inset + NAV_CIRCLE_SIZE + COMPACT_LEADING_GAP + width / 2;
}
