export type Box = { x: number; y: number; width: number; height: number };
type Insets = { top: number; right: number; bottom: number; left: number };

const GAP = 8;
const clamp = (value: number, low: number, high: number) => Math.max(low, Math.min(value, high));

/**
 * Where a panel goes that belongs to a trigger: below it, at its start edge; above it when only there is room enough.
 * All in points of the window. The panel keeps a gap to the trigger and to the window's insets.
 */
export function getPanelPlace(
  trigger: Box,
  panel: { width: number; height: number },
  window: { width: number; height: number },
  insets: Insets,
) {
  const below = trigger.y + trigger.height + GAP;
  const roomBelow = window.height - insets.bottom - GAP - below;
  const roomAbove = trigger.y - GAP - insets.top - GAP;
  const opensUp = panel.height > roomBelow && roomAbove > roomBelow;
  const height = Math.min(panel.height, opensUp ? roomAbove : roomBelow);
  const first = insets.left + GAP;
  return {
    left: clamp(trigger.x, first, Math.max(first, window.width - insets.right - GAP - panel.width)),
    top: opensUp ? trigger.y - GAP - height : below,
    maxHeight: Math.max(0, height),
  };
}
