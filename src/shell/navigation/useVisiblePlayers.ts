import { usePlayerDock } from '@/navigation/PlayerDockProvider';
import { usePlayerSurface } from '@/navigation/PlayerOverlayProvider';
import { usePlayerOverlayPresence } from '@/playback/player/usePlayer';

/** Which parts of the player are visible. */
export function useVisiblePlayers() {
  const { clipReviewVisible, episodePlayerVisible } = usePlayerOverlayPresence();
  const { docked } = usePlayerDock();
  return {
    isEpisodeVisible: episodePlayerVisible,
    isClipReviewVisible: clipReviewVisible,
    /** The full player covers the app. */
    isOpen: usePlayerSurface('playerOpen'),
    isMiniVideoVisible: usePlayerSurface('youtubeMiniVideoVisible'),
    /** The player is inside an episode's page and covers nothing. */
    isDocked: docked,
  };
}
