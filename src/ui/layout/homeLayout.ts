/*
 * Picks fixed home rail card sizes: one larger set for expanded windows, one for all others.
 */
import type { WindowClass } from './windowClass';

export function getHomeRailCardSizes(windowClass: WindowClass) {
  return windowClass === 'expanded'
    ? { collectionWidth: 296, collectionHeight: 124, episodeWidth: 368 }
    : { collectionWidth: 244, collectionHeight: 116, episodeWidth: 310 };
}
