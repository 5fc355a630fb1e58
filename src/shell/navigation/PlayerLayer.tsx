import type { BlurTarget } from '@/ui/glass/PlayerGlass';

type PlayerLayerProps = {
  blurTarget: BlurTarget;
  /** The player then stands above the tabs' own bar. */
  insideTabs: boolean;
};

/** The place of the player's surfaces, above every page of the app stack. */
export function PlayerLayer(_: PlayerLayerProps) {
  return null;
}
