/*
 * Chooses how a player card is arranged and computes its frame. A caller first gets a layout from
 * the expanded or docked chooser, which both end in the same choice between stack, split and
 * theater, and then passes it to the frame functions, because the layout decides the card's widest
 * size. The expanded frame takes the insets off the window and hands the remaining area to the
 * general centring function. Nothing is stored, so equal sizes give equal frames.
 */
import type { EdgeInsets } from 'react-native-safe-area-context';
import { spacing } from '../theme';
import { asLength, type SideInsets, type Size, type VerticalInsets } from './length';
import type { WindowClass } from './windowClass';

/**
 * How the inside of a player card is arranged: artwork above the controls, media beside them, or a 16:9 video with the
 * controls below.
 */
export type PlayerCardLayout = 'stack' | 'split' | 'theater';

export type PlayerCardFrame = { x: number; y: number; width: number; height: number; radius: number };

type Area = Omit<PlayerCardFrame, 'radius'>;

const EXPANDED_PLAYER_CARD_MAX_WIDTH = 680;
const EXPANDED_PLAYER_SPLIT_CARD_MAX_WIDTH = 900;
const EXPANDED_PLAYER_CARD_MAX_HEIGHT = 920;
const EXPANDED_PLAYER_CARD_MARGIN = 32;
const EXPANDED_PLAYER_CARD_RADIUS = 24;
export const DOCKED_PLAYER_CARD_MARGIN = spacing.md;
const DOCKED_PLAYER_WIDE_MIN_WIDTH = 760;
/** The height of everything in a "theater" card except the video. */
const PLAYER_THEATER_CHROME_HEIGHT = 278;

const THEATER_PADDING = spacing.md;
/** A card with less usable height shows media and controls side by side. */
const STACK_MIN_HEIGHT = 640;
const EXPANDED_CHROME = 64;

/** A card centred in an area, as high as its content asks for and as the area allows. */
export function getPlayerCardFrame(
  area: Area,
  requestedHeight: number | null = null,
  layout: PlayerCardLayout = 'stack',
  margin = EXPANDED_PLAYER_CARD_MARGIN,
): PlayerCardFrame {
  const areaWidth = asLength(area.width);
  const areaHeight = asLength(area.height);
  // A theater card may come closer to the area's edges, which leaves more height for the video. A
  // caller's margin that is already smaller is kept.
  const gap = layout === 'theater' ? Math.min(margin, THEATER_PADDING) : margin;
  const maxWidth = areaWidth - 2 * gap;
  // This turns negative when the area is smaller than its two gaps, so the width and height below
  // are clamped to 0.
  const maxHeight = Math.min(areaHeight - 2 * gap, EXPANDED_PLAYER_CARD_MAX_HEIGHT);
  const width = Math.max(0, getCardWidth(layout, maxWidth, maxHeight));
  // Null asks for as much height as is allowed. A request of 0 is kept as 0.
  const height = Math.max(0, Math.min(maxHeight, requestedHeight ?? EXPANDED_PLAYER_CARD_MAX_HEIGHT));
  return {
    x: area.x + (areaWidth - width) / 2,
    y: area.y + (areaHeight - height) / 2,
    width,
    height,
    radius: EXPANDED_PLAYER_CARD_RADIUS,
  };
}

function getCardWidth(layout: PlayerCardLayout, maxWidth: number, maxHeight: number) {
  if (layout === 'stack') return Math.min(EXPANDED_PLAYER_CARD_MAX_WIDTH, maxWidth);
  if (layout === 'split') return Math.min(EXPANDED_PLAYER_SPLIT_CARD_MAX_WIDTH, maxWidth);
  // The height left after the other rows limits a 16:9 video. In a 1280 × 800 area, 768 - 278 =
  // 490 high allows about 871 wide, and the padding makes the card about 903.
  const widestForHeight = ((maxHeight - PLAYER_THEATER_CHROME_HEIGHT) * 16) / 9;
  // The padding comes off before the comparison and is added back after it, since the height
  // limits the video and not the whole card.
  return Math.min(maxWidth - 2 * THEATER_PADDING, widestForHeight) + 2 * THEATER_PADDING;
}

export function getExpandedPlayerFrame(
  windowWidth: number,
  windowHeight: number,
  insets: VerticalInsets & Partial<SideInsets>,
  windowClass: WindowClass,
  requestedHeight: number | null = null,
  layout: PlayerCardLayout = 'stack',
): PlayerCardFrame {
  // A phone's player fills the window edge to edge, so insets, requested height and layout have no
  // effect here.
  if (windowClass === 'compact') return { x: 0, y: 0, width: windowWidth, height: windowHeight, radius: 0 };
  const x = asLength(insets.left ?? 0);
  const y = asLength(insets.top);
  const width = Math.max(0, windowWidth - x - asLength(insets.right ?? 0));
  const height = Math.max(0, windowHeight - y - asLength(insets.bottom));
  return getPlayerCardFrame({ x, y, width, height }, requestedHeight, layout);
}

function expandedPlayerCardSplits(windowHeight: number, insets: VerticalInsets, windowWidth = 0): boolean {
  // A landscape window splits whatever its height. The default width of 0 leaves the decision to
  // the height alone.
  if (windowWidth > windowHeight) return true;
  const usable = asLength(windowHeight) - asLength(insets.top) - asLength(insets.bottom) - EXPANDED_CHROME;
  return usable < STACK_MIN_HEIGHT;
}

export function getExpandedPlayerCardLayout(
  windowHeight: number,
  insets: VerticalInsets,
  mediaType: string | null,
  windowWidth = 0,
): PlayerCardLayout {
  return chooseLayout(expandedPlayerCardSplits(windowHeight, insets, windowWidth), mediaType);
}

export function getDockedPlayerCardLayout(frame: Size, mediaType: string | null): PlayerCardLayout {
  const isWide = asLength(frame.width) >= DOCKED_PLAYER_WIDE_MIN_WIDTH;
  // The limit is exclusive: a frame 672 high leaves 640 and may stack, while 671 leaves 639 and
  // may not.
  const isLow = asLength(frame.height) - 2 * DOCKED_PLAYER_CARD_MARGIN < STACK_MIN_HEIGHT;
  return chooseLayout(isWide || isLow, mediaType);
}

/**
 * The media type matters once the sides are used: null or any type but "youtube" gives a split.
 */
function chooseLayout(isSideBySide: boolean, mediaType: string | null): PlayerCardLayout {
  if (!isSideBySide) return 'stack';
  return mediaType === 'youtube' ? 'theater' : 'split';
}

/** May be negative in a very small window. */
export function getFullscreenPlayerContentSize(window: Size, insets: EdgeInsets, headerHeight: number) {
  return {
    contentHeight: window.height - asLength(insets.top) - headerHeight - 2 * spacing.md - asLength(insets.bottom),
    contentWidth: window.width - asLength(insets.left) - asLength(insets.right) - 2 * spacing.lg,
  };
}
