/** Sizes of the episode's header. Offsets count from the lower edge of the top bar. */
export const EPISODE_COVER_SIZE = 72;
export const EPISODE_COVER_RADIUS = 14;
export const EPISODE_EXPANDED_COVER_OFFSET = 6;
export const EPISODE_TITLE_GAP = 10;
export const EPISODE_TITLE_LINE_HEIGHT = 25;
/** The least, and what counts until the row is measured. */
export const EPISODE_ACTION_ROW_HEIGHT = 48;
export const EPISODE_TABS_HEIGHT = 44;
/** Collapsed, only the tabs stay below the top bar. */
export const EPISODE_COMPACT_HEADER_OFFSET = EPISODE_TABS_HEIGHT;
/** With a title of two lines. */
export const EPISODE_ESTIMATED_STAGE_HEIGHT = 132;
export const STAGE_ACTION_GAP = 16;
export const ACTION_TABS_GAP = 14;

/** Where the parts of the open header stand, below a stage (cover and title) and a row of actions of these heights. */
export function getEpisodeHeaderLayout(stageHeight: number, actionRowHeight: number) {
  const actionOffset = EPISODE_EXPANDED_COVER_OFFSET + stageHeight + STAGE_ACTION_GAP;
  const tabsOffset = actionOffset + Math.max(EPISODE_ACTION_ROW_HEIGHT, actionRowHeight) + ACTION_TABS_GAP;
  const headerOffset = tabsOffset + EPISODE_TABS_HEIGHT;
  const collapseDistance = headerOffset - EPISODE_COMPACT_HEADER_OFFSET;
  return { actionOffset, tabsOffset, headerOffset, collapseDistance, snapOffsets: [0, collapseDistance] };
}
