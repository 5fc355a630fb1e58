import type { EdgeInsets } from 'react-native-safe-area-context';
import type { PlaybackMediaType } from '@/playback/playbackItem';
import type { Size } from '@/ui/layout/length';
import {
  DOCKED_PLAYER_CARD_MARGIN,
  getDockedPlayerCardLayout,
  getExpandedPlayerCardLayout,
  getExpandedPlayerFrame,
  getFullscreenPlayerContentSize,
  getPlayerCardFrame,
  type PlayerCardFrame,
  type PlayerCardLayout,
} from '@/ui/layout/playerCardLayout';
import { PLAYER_STACK_HORIZONTAL_PADDING } from '@/ui/layout/playerStackLayout';
import type { WindowClass } from '@/ui/layout/windowClass';
import { spacing } from '@/ui/theme';
import type { PlayerDockRect } from '@/navigation/PlayerDockProvider';

/** Height of the header row, below which a card's content begins. */
export const PLAYER_CARD_CONTENT_TOP = 44;
/** The same of a player that fills the window: as high as the header of a page. */
export const FULLSCREEN_HEADER_HEIGHT = 56;

/** The picture of a "theater" is as wide as its height allows; the buttons below it need this much. */
const THEATER_MIN_WIDTH = 480;

export type ExpandedPlayer = {
  frame: PlayerCardFrame;
  /** Rounded, within the safe area; otherwise the player fills the window. */
  isCard: boolean;
  layout: PlayerCardLayout;
  /** Room for the stacked arrangement. */
  stackContentSize: { contentHeight: number; contentWidth: number };
};

type Place = {
  /** Its place in an episode's page. Null if it is open above the app. */
  dock: PlayerDockRect | null;
  window: Size;
  insets: EdgeInsets;
  windowClass: WindowClass;
  mediaType: PlaybackMediaType | null;
  /** What the card's content asks for; null before it has been measured. */
  contentHeight: number | null;
};

/** Where the open player stands, and how its inside is arranged. */
export function getExpandedPlayer(place: Place): ExpandedPlayer {
  const { dock, insets, mediaType, window } = place;
  const wanted = dock
    ? getDockLayout(dock, mediaType)
    : getExpandedPlayerCardLayout(window.height, insets, mediaType, window.width);
  const isPictureTooSmall = wanted === 'theater' && getFrame(place, wanted, null).width < THEATER_MIN_WIDTH;
  const layout = isPictureTooSmall ? 'split' : wanted;
  const frame = getFrame(place, layout, place.contentHeight);
  const isCard = frame.radius > 0;
  if (!isCard) {
    const stackContentSize = getFullscreenPlayerContentSize(window, insets, FULLSCREEN_HEADER_HEIGHT);
    return { frame, isCard, layout: 'stack', stackContentSize };
  }
  // Uses the largest frame, because the content's height must not depend on itself.
  const { height } = getFrame(place, layout, null);
  return {
    frame,
    isCard,
    layout,
    stackContentSize: {
      contentHeight: height - PLAYER_CARD_CONTENT_TOP - spacing.lg,
      contentWidth: frame.width - 2 * PLAYER_STACK_HORIZONTAL_PADDING,
    },
  };
}

/** Two columns, or a row of controls beside a title, need a card this wide. */
const ROOMY_CARD_WIDTH = 560;
const TALL_CARD_HEIGHT = 560;

/** A docked player is often narrow. One column is then easier to read, if all its buttons fit. */
function getDockLayout(dock: PlayerDockRect, mediaType: PlaybackMediaType | null): PlayerCardLayout {
  const isNarrow = dock.width - 2 * DOCKED_PLAYER_CARD_MARGIN < ROOMY_CARD_WIDTH;
  const isTall = dock.height - 2 * DOCKED_PLAYER_CARD_MARGIN >= TALL_CARD_HEIGHT;
  if (isNarrow && (isTall || mediaType === 'youtube')) return 'stack';
  return getDockedPlayerCardLayout(dock, mediaType);
}

function getFrame(
  { dock, insets, window, windowClass }: Place,
  layout: PlayerCardLayout,
  contentHeight: number | null,
) {
  return dock
    ? getPlayerCardFrame(dock, contentHeight, layout, DOCKED_PLAYER_CARD_MARGIN)
    : getExpandedPlayerFrame(window.width, window.height, insets, windowClass, contentHeight, layout);
}
