import { useMemo, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { usePlayerDock, type PlayerDockRect } from '@/navigation/PlayerDockProvider';
import { usePlayerSurface } from '@/navigation/PlayerOverlayProvider';
import type { PlaybackItem } from '@/playback/playbackItem';
import { useWindowClass } from '@/ui/layout/environment';
import { useInsetsOrNone } from '@/ui/screenInsets';
import { getExpandedPlayer, type ExpandedPlayer } from './expandedPlayer';

type ExpandedPlayerState = ExpandedPlayer & {
  isDockable: boolean;
  /** True if the player is open or opening. */
  isActive: boolean;
  /** It is docked in an episode's page, or was when it was last open. */
  isDocked: boolean;
  setContentHeight: (height: number) => void;
};

/** Place and layout of the open player. Changes apply at once; only opening and closing are animated. */
export function useExpandedPlayer(episode: PlaybackItem | null): ExpandedPlayerState {
  const { width, height } = useWindowDimensions();
  const insets = useInsetsOrNone();
  const windowClass = useWindowClass();
  const playerOpen = usePlayerSurface('playerOpen');
  const { frame: offeredDock } = usePlayerDock();
  const [contentHeight, setContentHeight] = useState<number | null>(null);

  const isDockable = offeredDock !== null && episode !== null;
  // Kept after the page has withdrawn the place, so that the player closes from there.
  const [lastDock, setLastDock] = useState<PlayerDockRect | null>(isDockable ? offeredDock : null);
  const dock = isDockable ? offeredDock : playerOpen ? null : lastDock;
  if (dock !== lastDock) setLastDock(dock);

  const mediaType = episode?.mediaType ?? null;
  const expanded = useMemo(
    () => getExpandedPlayer({ dock, window: { width, height }, insets, windowClass, mediaType, contentHeight }),
    [dock, width, height, insets, windowClass, mediaType, contentHeight],
  );
  return { ...expanded, isDockable, isActive: playerOpen || isDockable, isDocked: dock !== null, setContentHeight };
}
