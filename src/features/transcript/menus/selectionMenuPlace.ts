import type { Size } from '@/ui/layout/length';

const MARGIN = 12;

export type MenuBounds = {
  anchorX: number;
  anchorY: number;
  /** The highest top edge. */
  topLimit: number;
  /** The lowest bottom edge. */
  bottomLimit: number;
  windowWidth: number;
};

/** Above the touch, below it where that is too high, and always inside the page. */
export function getSelectionMenuPlace(
  { width, height }: Size,
  { anchorX, anchorY, topLimit, bottomLimit, windowWidth }: MenuBounds,
): { left: number; top: number } {
  const above = anchorY - height - MARGIN;
  const wanted = above >= topLimit ? above : anchorY + MARGIN;
  return {
    left: Math.max(MARGIN, Math.min(windowWidth - width - MARGIN, anchorX - width / 2)),
    top: Math.max(topLimit, Math.min(bottomLimit - height - MARGIN, wanted)),
  };
}
