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

/** "follow": the text right below the tools. A number: that part of the free room of the window above the row. */
export type ViewPosition = 'follow' | number;

/** How far below the top of the window the row's top edge shall stand. */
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

/** A long way would fly past too quickly to be read. */
export function shouldAnimateTranscriptJump(
  animated: boolean,
  index: number,
  startIndex: number,
  endIndex: number,
): boolean {
  const isVisibleRange = startIndex >= 0 && endIndex >= startIndex;
  return animated && isVisibleRange && index >= startIndex - NEAR_ROWS && index <= endIndex + NEAR_ROWS;
}
