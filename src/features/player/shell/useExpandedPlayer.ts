import { useMemo, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import type { PlaybackItem } from '@/playback/playbackItem';
import { useWindowClass } from '@/ui/layout/environment';
import { useInsetsOrNone } from '@/ui/screenInsets';
import { getExpandedPlayer, type ExpandedPlayer } from './expandedPlayer';
import { usePlayerDock, type PlayerDockRect } from '@/navigation/PlayerDockProvider';
import { usePlayerOverlay } from '@/navigation/PlayerOverlayProvider';

export type ExpandedPlayerState = ExpandedPlayer & {
  isDockable: boolean;
  /** What the player is on its way to: open, or the row. */
  isActive: boolean;
  /** It stands in an episode's page, or stood there when it was last open. */
  isDocked: boolean;
  setContentHeight: (height: number) => void;
};

/** How the player stands when it is open. A change takes it there at once; only opening and closing take time. */
export function useExpandedPlayer(episode: PlaybackItem | null): ExpandedPlayerState {
  const { width, height } = useWindowDimensions();
  const insets = useInsetsOrNone();
  const windowClass = useWindowClass();
  const { playerOpen } = usePlayerOverlay();
  const { frame: offeredDock } = usePlayerDock();
  const [contentHeight, setContentHeight] = useState<number | null>(null);

  const isDockable = offeredDock !== null && episode !== null;
  // Remembered beyond the page's offer, so that the player closes from where it stood.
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
