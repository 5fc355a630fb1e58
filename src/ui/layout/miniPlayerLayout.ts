import { spacing } from '../theme';
import { asLength, type SideInsets } from './length';
import {
  FLOATING_PLAYER_GAP,
  getFloatingTabBarWidth,
  MINI_PLAYER_HEIGHT,
  MINI_PLAYER_HORIZONTAL_INSET,
} from './shellBars';
import { MAIN_TAB_NAMES } from './shellRoutes';
import type { NavigationPlacement, WindowClass } from './windowClass';

const WIDE_PLAYER_ROW_MAX_WIDTH = 560;
export const CLIP_REVIEW_MINI_PLAYER_WIDTH = 58;
export const CLIP_REVIEW_MINI_PLAYER_HEIGHT = 58;
export const CLIP_REVIEW_LABEL_HEIGHT = 16;
const PLAYER_BAND = MINI_PLAYER_HEIGHT + FLOATING_PLAYER_GAP;
/** How much the mini player narrows in compact windows to let the clip review's player stand beside it. */
const CLIP_REVIEW_PLAYER_OFFSET = PLAYER_BAND - spacing.sm;

type MiniPlayerOptions = { navigation?: NavigationPlacement; sideInsets?: Partial<SideInsets> };

export function getMiniPlayerRowWidth(
  windowWidth: number,
  windowClass: WindowClass,
  options: MiniPlayerOptions = {},
): number {
  const available = getRowArea(windowWidth, options).width;
  if (windowClass === 'compact') return available;
  const isBesideTabs = (options.navigation ?? 'floating') === 'floating';
  const tabs = isBesideTabs ? getFloatingTabBarWidth(windowClass, MAIN_TAB_NAMES.length) + FLOATING_PLAYER_GAP : 0;
  return Math.min(WIDE_PLAYER_ROW_MAX_WIDTH, Math.max(0, available - tabs));
}

/** Beside the floating tab bar the row stands at the right. Beside the navigation panel it is centred. */
export function getMiniPlayerRowLeft(
  windowWidth: number,
  windowClass: WindowClass,
  options: MiniPlayerOptions = {},
): number {
  const rowWidth = getMiniPlayerRowWidth(windowWidth, windowClass, options);
  const { left, right, width } = getRowArea(windowWidth, options);
  if (options.navigation === 'sidebar') return left + MINI_PLAYER_HORIZONTAL_INSET + (width - rowWidth) / 2;
  return asLength(windowWidth) - right - MINI_PLAYER_HORIZONTAL_INSET - rowWidth;
}

/** The window between its side insets, without the row's margins. */
function getRowArea(windowWidth: number, { sideInsets }: MiniPlayerOptions) {
  const left = asLength(sideInsets?.left ?? 0);
  const right = asLength(sideInsets?.right ?? 0);
  return {
    left,
    right,
    width: Math.max(0, asLength(windowWidth) - left - right - 2 * MINI_PLAYER_HORIZONTAL_INSET),
  };
}

/** The video above the mini player is as wide as its row, at 16:9. */
export function getYoutubeMiniVideoHeight(
  windowWidth: number,
  isClipReviewVisible = false,
  windowClass: WindowClass = 'compact',
  options: MiniPlayerOptions = {},
): number {
  const clipReview = isClipReviewVisible ? getClipReviewPlayerOffset(windowClass) : 0;
  return (Math.max(0, getMiniPlayerRowWidth(windowWidth, windowClass, options) - clipReview) * 9) / 16;
}

export function getClipReviewPlayerOffset(windowClass: WindowClass): number {
  return windowClass === 'compact' ? CLIP_REVIEW_PLAYER_OFFSET : PLAYER_BAND;
}
