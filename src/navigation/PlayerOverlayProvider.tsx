import { createContext, useContext, useEffect, useState, type ReactNode } from 'react';
import { createStore, useStore, type StoreApi } from 'zustand';
import { registerAccountReset } from '@/core/accountChanges';

type OpenSurfaces = {
  /** The full player stands over the app; not so while it is docked into an episode's page. */
  playerOpen: boolean;
  queueOpen: boolean;
  /** The YouTube picture stands above the mini player. */
  youtubeMiniVideoVisible: boolean;
};

const NOTHING_OPEN: OpenSurfaces = { playerOpen: false, queueOpen: false, youtubeMiniVideoVisible: false };

type PlayerOverlay = { surfaces: StoreApi<OpenSurfaces>; operations: ReturnType<typeof createOperations> };

const PlayerOverlayContext = createContext<PlayerOverlay | null>(null);

/** Which surfaces of the player stand open; every screen may ask and change it. */
export function PlayerOverlayProvider({ children }: { children: ReactNode }) {
  const [overlay] = useState(createPlayerOverlay);

  useEffect(
    () =>
      registerAccountReset(({ previousUserId, userId }) => {
        if (previousUserId !== null && previousUserId !== userId) overlay.surfaces.setState(NOTHING_OPEN);
      }),
    [overlay],
  );
  return <PlayerOverlayContext value={overlay}>{children}</PlayerOverlayContext>;
}

function usePlayerOverlayContext(): PlayerOverlay {
  const overlay = useContext(PlayerOverlayContext);
  if (!overlay) throw new Error('usePlayerOverlay must be used inside PlayerOverlayProvider');
  return overlay;
}

/** Opens and closes the player's surfaces. It never changes, so its callers are not drawn again. */
export const usePlayerOverlay = () => usePlayerOverlayContext().operations;

/** `usePlayerSurface('queueOpen')`: draws its caller again only when this surface opens or closes. */
export const usePlayerSurface = (surface: keyof OpenSurfaces): boolean =>
  useStore(usePlayerOverlayContext().surfaces, (surfaces) => surfaces[surface]);

function createPlayerOverlay(): PlayerOverlay {
  const surfaces = createStore<OpenSurfaces>(() => NOTHING_OPEN);
  return { surfaces, operations: createOperations(surfaces) };
}

function createOperations({ setState }: StoreApi<OpenSurfaces>) {
  return {
    openPlayer: () => setState({ playerOpen: true }),
    closePlayer: () => setState({ playerOpen: false }),
    openQueue: () => setState({ queueOpen: true }),
    closeQueue: () => setState({ queueOpen: false }),
    /** For a page that opens from elsewhere: it would lie under them. */
    closePlayerAndQueue: () => setState({ playerOpen: false, queueOpen: false }),
    showYoutubeMiniVideo: () => setState({ youtubeMiniVideoVisible: true }),
    hideYoutubeMiniVideo: () => setState({ youtubeMiniVideoVisible: false }),
    toggleYoutubeMiniVideo: () =>
      setState(({ youtubeMiniVideoVisible: isVisible }) => ({ youtubeMiniVideoVisible: !isVisible })),
  };
}
