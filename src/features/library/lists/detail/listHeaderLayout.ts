/** Sizes of a list's header, in points. The stage is what stands under the top bar: badge, names, text and buttons. */
export const LIST_TILE_SIZE = 68;
export const LIST_EXPANDED_TILE_OFFSET = 6;
export const LIST_TITLE_LINE_HEIGHT = 25;
export const LIST_DESCRIPTION_GAP = 10;
export const LIST_DESCRIPTION_LINE_HEIGHT = 18;
export const LIST_ACTION_GAP = 14;
const LIST_ACTION_ROW_HEIGHT = 48;
/** A folded header is no higher than the top bar. */
export const LIST_COMPACT_HEADER_OFFSET = 0;
export const LIST_STAGE_GAP = 12;

type StageContent = { hasDescription: boolean; hasActionRow: boolean };

/** The height of the stage until it has been measured. */
export function estimateListStageHeight({ hasDescription, hasActionRow }: StageContent): number {
  const description = hasDescription ? LIST_DESCRIPTION_GAP + 2 * LIST_DESCRIPTION_LINE_HEIGHT : 0;
  return LIST_TILE_SIZE + description + (hasActionRow ? LIST_ACTION_GAP + LIST_ACTION_ROW_HEIGHT : 0);
}

/** A released list comes to rest with its header whole or folded, never in between. */
export function getListHeaderLayout(stageHeight: number) {
  const headerOffset = LIST_EXPANDED_TILE_OFFSET + stageHeight + LIST_STAGE_GAP;
  const collapseDistance = headerOffset - LIST_COMPACT_HEADER_OFFSET;
  return { collapseDistance, headerOffset, snapOffsets: [0, collapseDistance] };
}
