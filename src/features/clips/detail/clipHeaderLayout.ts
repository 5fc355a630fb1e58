/** Sizes of the clip's header. Offsets count from the lower edge of the top bar. */
export const CLIP_COVER_SIZE = 52;
export const CLIP_COVER_RADIUS = 10;
export const CLIP_STAGE_OFFSET = 6;
export const CLIP_CARD_PADDING_X = 12;
export const CLIP_CARD_PADDING_Y = 10;
/** The cover floats over its empty place in the source card. */
export const CLIP_EXPANDED_COVER_OFFSET = CLIP_STAGE_OFFSET + CLIP_CARD_PADDING_Y;
export const CLIP_TITLE_GAP = 14;
export const CLIP_TITLE_LINE_HEIGHT = 26;
/** The smallest height of the row. Also used until the row is measured. */
export const CLIP_ACTION_ROW_HEIGHT = 48;
/** A collapsed header ends at the top bar. */
export const CLIP_COMPACT_HEADER_OFFSET = 0;
export const CLIP_ESTIMATED_STAGE_HEIGHT = 175;
export const CLIP_ACTION_GAP = 14;
export const CLIP_HEADER_END_GAP = 4;

/** Where the parts of the open header stand, below a stage (source card and title) and a row of actions of these heights. */
export function getClipHeaderLayout(
  stageHeight = CLIP_ESTIMATED_STAGE_HEIGHT,
  actionRowHeight = CLIP_ACTION_ROW_HEIGHT,
) {
  const actionOffset = CLIP_STAGE_OFFSET + stageHeight + CLIP_ACTION_GAP;
  const headerOffset = actionOffset + Math.max(CLIP_ACTION_ROW_HEIGHT, actionRowHeight) + CLIP_HEADER_END_GAP;
  const collapseDistance = headerOffset - CLIP_COMPACT_HEADER_OFFSET;
  return { actionOffset, headerOffset, collapseDistance, snapOffsets: [0, collapseDistance] };
}
