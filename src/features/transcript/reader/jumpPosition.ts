import { FLOATING_CONTENT_TOOLS_HEIGHT } from '@/ui/layout/contentTools';
import { spacing } from '@/ui/theme';

/** The line below the floating tools where the text of a located paragraph begins. */
export function getTranscriptJumpTopLimit({
  floatingTopInset,
  hasChapterNavigation,
  toolsInVerticalBar,
}: {
  floatingTopInset: number;
  hasChapterNavigation: boolean;
  toolsInVerticalBar: boolean;
}): number {
  const isLineFree = toolsInVerticalBar && !hasChapterNavigation;
  return (
    floatingTopInset +
    (isLineFree ? 0 : FLOATING_CONTENT_TOOLS_HEIGHT) +
    (hasChapterNavigation ? spacing.sm : spacing.xxs)
  );
}

/** "follow": right below the tools. A number from 0 to 1: from the top to the bottom of the window. */
export type ViewPosition = 'follow' | number;

/** The wanted distance between the upper edges of window and row. */
export function getTranscriptJumpTop({
  itemHeight,
  textOffset,
  topLimit,
  viewOffset,
  viewPosition,
  windowHeight,
}: {
  itemHeight: number;
  textOffset: number;
  topLimit: number;
  viewOffset: number;
  viewPosition: ViewPosition;
  windowHeight: number;
}): number {
  if (viewPosition === 'follow') return topLimit - textOffset;
  if (viewPosition <= 0) return -viewOffset;
  return Math.max(topLimit - textOffset, (windowHeight - itemHeight) * viewPosition - viewOffset);
}

const NEAR_ROWS = 8;

/** Only short jumps are animated. */
export function shouldAnimateTranscriptJump(
  animated: boolean,
  index: number,
  startIndex: number,
  endIndex: number,
): boolean {
  const isVisibleRange = startIndex >= 0 && endIndex >= startIndex;
  return animated && isVisibleRange && index >= startIndex - NEAR_ROWS && index <= endIndex + NEAR_ROWS;
}
