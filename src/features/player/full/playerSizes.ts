import type { PlayerCardLayout } from '@/ui/layout/playerCardLayout';
import type { PlayerStackMetrics } from '@/ui/layout/playerStackLayout';

export type PlayerSizes = {
  control: number;
  skipIcon: number;
  toggle: number;
  toggleIcon: number;
  actionHeight: number;
  actionIcon: number;
};

/** Of the buttons: a stacked player shrinks them with its height, the others have room. */
export function getPlayerSizes(layout: PlayerCardLayout, stack: PlayerStackMetrics): PlayerSizes {
  if (layout === 'split') {
    return { control: 48, skipIcon: 32, toggle: 62, toggleIcon: 30, actionHeight: 56, actionIcon: 20 };
  }
  if (layout === 'theater') {
    return { control: 48, skipIcon: 32, toggle: 52, toggleIcon: 24, actionHeight: 48, actionIcon: 18 };
  }
  return {
    control: stack.controlSize,
    skipIcon: stack.controlSize >= 48 ? 32 : 30,
    toggle: stack.toggleSize,
    toggleIcon: Math.round(stack.toggleSize * 0.46),
    actionHeight: stack.actionHeight,
    actionIcon: 20,
  };
}
