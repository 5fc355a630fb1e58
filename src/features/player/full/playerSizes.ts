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

/** Of the buttons: a stacked player shrinks them with its height, the second column of a narrow one with its width. */
export function getPlayerSizes(layout: PlayerCardLayout, stack: PlayerStackMetrics, isNarrow: boolean): PlayerSizes {
  if (layout === 'split') {
    const transport = isNarrow
      ? { control: 40, skipIcon: 28, toggle: 52, toggleIcon: 24 }
      : { control: 48, skipIcon: 32, toggle: 62, toggleIcon: 30 };
    return { ...transport, actionHeight: 56, actionIcon: 20 };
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
