/*
 * Sizes the stacked player from its content area. The height first picks a tier of control sizes
 * and gaps, then the rows built from that tier are subtracted, and the artwork gets the rest
 * within its limits.
 */
import { spacing } from '../theme';
import { asLength } from './length';

/** Sizes inside a player: stacked, from the artwork down to the actions, or side by side. */
export const PLAYER_CAPTION_LINE_HEIGHT = 40;
export const PLAYER_CAPTION_BLOCK_HEIGHT = 76;
export const PLAYER_SPLIT_ARTWORK_MAX_SIZE = 340;
export const PLAYER_STACK_HORIZONTAL_PADDING = spacing.lg;

const TITLE_HEIGHT = 42;
const SEEK_BAR_HEIGHT = 62;
const ARTWORK_MIN_SIZE = 160;
const ARTWORK_MAX_SIZE = 480;

type HeightTier = { actionHeight: number; controlSize: number; gap: number; toggleSize: number };
type PlayerStackMetrics = HeightTier & { artworkSize: number };

function getHeightTier(height: number): HeightTier {
  if (height >= 660) return { actionHeight: 54, controlSize: 48, gap: 14, toggleSize: 64 };
  if (height >= 600) return { actionHeight: 52, controlSize: 48, gap: 12, toggleSize: 60 };
  return { actionHeight: 48, controlSize: 44, gap: 8, toggleSize: 56 };
}

/** The artwork gets the height that the rows below it leave. */
export function getPlayerStackMetrics({
  contentHeight,
  contentWidth,
  hasCaption,
}: {
  contentHeight: number;
  contentWidth: number;
  hasCaption: boolean;
}): PlayerStackMetrics {
  const height = asLength(contentHeight);
  const tier = getHeightTier(height);
  const rows = [
    TITLE_HEIGHT,
    ...(hasCaption ? [PLAYER_CAPTION_BLOCK_HEIGHT] : []),
    SEEK_BAR_HEIGHT,
    tier.toggleSize,
    tier.actionHeight,
  ];
  // Each row brings one gap, which includes the one between the artwork and the first row. Leaving
  // out the caption therefore frees 76 plus a gap.
  const used = rows.reduce((sum, row) => sum + row + tier.gap, 0);
  const artwork = Math.floor(Math.min(asLength(contentWidth), ARTWORK_MAX_SIZE, height - used));
  // The minimum wins over the space available, so in a low or narrow area the stack can be larger
  // than its content size.
  return { ...tier, artworkSize: Math.max(ARTWORK_MIN_SIZE, artwork) };
}
