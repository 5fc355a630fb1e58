import { usePlayerDock } from '@/navigation/PlayerDockProvider';
import { usePlayerOverlay } from '@/navigation/PlayerOverlayProvider';
import { usePlayerOverlayPresence } from '@/playback/player/usePlayer';

/** What the player shows over the app. */
export function usePlayerPresence() {
  const { clipReviewVisible, episodePlayerVisible } = usePlayerOverlayPresence();
  const { playerOpen, youtubeMiniVideoVisible } = usePlayerOverlay();
  const { docked } = usePlayerDock();
  return {
    isEpisodeVisible: episodePlayerVisible,
    isClipReviewVisible: clipReviewVisible,
    /** Over everything else. */
    isOpen: playerOpen,
    isMiniVideoVisible: youtubeMiniVideoVisible,
    /** The player stands inside an episode's page and covers nothing else. */
    isDocked: docked,
  };
}
