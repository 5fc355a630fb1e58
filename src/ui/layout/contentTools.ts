import { spacing } from '../theme';

/** The small bar of buttons that floats over the bottom of an episode's content. */
export const FLOATING_TOOL_BUTTON_SIZE = 40;
export const FLOATING_CONTENT_TOOLS_HEIGHT = 46;
/** Kept free below content for the bar. */
const FLOATING_CONTENT_TOOLS_RESERVE = FLOATING_CONTENT_TOOLS_HEIGHT + spacing.sm;
/** How far a section below the bar is pulled up towards it. */
export const FLOATING_CONTENT_TOOLS_SECTION_LIFT = spacing.md;

export function getFloatingContentToolsWidth(buttonCount: number): number {
  const count = Math.max(0, Math.trunc(buttonCount));
  return count * FLOATING_TOOL_BUTTON_SIZE + Math.max(0, count - 1) * spacing.xxs + 6;
}

/** No room is needed when the tools stand beside the rail, or when the content leaves a gap by itself. */
export function getContentToolsReserve(standsBesideRail: boolean, contentLeavesRoom = false): number {
  return standsBesideRail || contentLeavesRoom ? 0 : FLOATING_CONTENT_TOOLS_RESERVE;
}
