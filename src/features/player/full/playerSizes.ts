import type { PlayerCardLayout } from '@/ui/layout/playerCardLayout';
import { getPlayerStackMetrics, PLAYER_SPLIT_ARTWORK_MAX_SIZE } from '@/ui/layout/playerStackLayout';
import { growth } from '@/ui/textSize';

export type PlayerSizes = {
  /** The largest side of the cover. In a stack, the cover gives way to the texts below it. */
  artwork: number;
  /** The largest height of a YouTube picture. */
  video: number;
  control: number;
  skipIcon: number;
  toggle: number;
  toggleIcon: number;
  actionHeight: number;
  actionIcon: number;
  /** Between the rows of a stack. */
  gap: number;
  /** For very low windows, such as a phone in landscape. Everything has smaller gaps. */
  isLow: boolean;
  /** There is only room for the short label of the clip button. */
  hasShortActions: boolean;
  /** The largest text size that the player follows, so that all controls fit into the window. */
  largestFontScale: number;
};

type PlayerRoom = { contentHeight: number; contentWidth: number; fontScale: number; hasCaption: boolean };

/** The height of the second column at full size. */
const SPLIT_HEIGHT = 380;
/** Title and podcast under the cover of a low card. */
const LOW_TITLE_HEIGHT = 52;
/** A lower stack has no room for very large texts. */
const ROOMY_STACK_HEIGHT = 560;
/** A lower stack shows one line of its caption. */
const CAPTION_STACK_HEIGHT = 450;
/** "Process with AI" beside "Create clip (needs processing)". */
const LONG_ACTIONS_WIDTH = 480;

/** All sizes in the player. A stack depends on the available height, two columns on the width. */
export function getPlayerSizes(layout: PlayerCardLayout, room: PlayerRoom): PlayerSizes {
  const { contentHeight, contentWidth, fontScale, hasCaption } = room;
  const stack = getPlayerStackMetrics({
    contentHeight,
    contentWidth,
    hasCaption,
  });
  const actionsWidth = layout === 'split' ? ((contentWidth - 16) * 7) / 12 : contentWidth;
  const common = {
    actionIcon: 20,
    artwork: stack.artworkSize,
    video: (contentWidth * 9) / 16,
    gap: stack.gap,
    hasShortActions: layout === 'theater' || actionsWidth < LONG_ACTIONS_WIDTH * fontScale,
    isLow: false,
    largestFontScale: growth.little,
  };
  switch (layout) {
    case 'stack':
      return {
        ...common,
        isLow: contentHeight < CAPTION_STACK_HEIGHT,
        largestFontScale: contentHeight < ROOMY_STACK_HEIGHT ? growth.little : Infinity,
        control: stack.controlSize,
        skipIcon: stack.controlSize >= 48 ? 32 : 30,
        toggle: stack.toggleSize,
        toggleIcon: Math.round(stack.toggleSize * 0.46),
        actionHeight: stack.actionHeight,
      };
    case 'split': {
      const isNarrow = contentWidth < 480;
      const isLow = contentHeight < SPLIT_HEIGHT;
      return {
        ...common,
        ...(isNarrow ? { control: 40, skipIcon: 28 } : { control: isLow ? 44 : 48, skipIcon: 32 }),
        ...(isNarrow ? { toggle: 52, toggleIcon: 24 } : { toggle: 62, toggleIcon: 30 }),
        ...(isLow && { toggle: 44, toggleIcon: 22 }),
        actionHeight: isLow ? 44 : 56,
        artwork: isLow ? Math.max(120, contentHeight - LOW_TITLE_HEIGHT) : PLAYER_SPLIT_ARTWORK_MAX_SIZE,
        isLow,
      };
    }
    case 'theater':
      return {
        ...common,
        control: 48,
        skipIcon: 32,
        toggle: 52,
        toggleIcon: 24,
        actionHeight: 48,
        actionIcon: 18,
      };
  }
}
