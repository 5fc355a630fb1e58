import { asLength } from './length';
import { NAVIGATION_PANEL_LEADING } from './shellBars';
import type { WindowClass } from './windowClass';

export const HOME_COLLECTION_CARD_WIDTH = 244;
export const HOME_COLLECTION_WIDE_CARD_WIDTH = 296;
export const HOME_COLLECTION_TEXTURE_HEIGHT = 116;
export const HOME_COLLECTION_WIDE_TEXTURE_HEIGHT = 124;
export const HOME_EPISODE_CARD_WIDTH = 310;
export const HOME_EPISODE_WIDE_CARD_WIDTH = 368;

export const HOME_DESKTOP_PADDING_LEFT = 28;
export const HOME_DESKTOP_PADDING_RIGHT = 32;
export const HOME_DESKTOP_NARROW_PADDING = 20;
export const HOME_DESKTOP_NARROW_MAX_WIDTH = 1160;
export const HOME_DESKTOP_SUBTITLE_MIN_WIDTH = 1320;

export function getHomeRailCardSizes(windowClass: WindowClass) {
  return windowClass === 'expanded'
    ? {
        collectionWidth: HOME_COLLECTION_WIDE_CARD_WIDTH,
        collectionHeight: HOME_COLLECTION_WIDE_TEXTURE_HEIGHT,
        episodeWidth: HOME_EPISODE_WIDE_CARD_WIDTH,
      }
    : {
        collectionWidth: HOME_COLLECTION_CARD_WIDTH,
        collectionHeight: HOME_COLLECTION_TEXTURE_HEIGHT,
        episodeWidth: HOME_EPISODE_CARD_WIDTH,
      };
}

/** Home beside the navigation panel. */
export function getHomeDesktopLayout(windowWidth: number) {
  const width = asLength(windowWidth);
  const compact = width <= HOME_DESKTOP_NARROW_MAX_WIDTH;
  const paddingLeft = compact ? HOME_DESKTOP_NARROW_PADDING : HOME_DESKTOP_PADDING_LEFT;
  const paddingRight = compact ? HOME_DESKTOP_NARROW_PADDING : HOME_DESKTOP_PADDING_RIGHT;
  return {
    compact,
    contentWidth: Math.max(0, width - NAVIGATION_PANEL_LEADING - paddingLeft - paddingRight),
    paddingLeft,
    paddingRight,
    showSubtitle: width >= HOME_DESKTOP_SUBTITLE_MIN_WIDTH,
  };
}
