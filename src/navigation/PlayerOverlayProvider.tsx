import { createContext, useContext, useEffect, useMemo, useState, type ReactNode } from 'react';
import { registerAccountReset } from '@/core/accountChanges';

type OpenSurfaces = {
  /** The full player stands over the app; not so while it is docked into an episode's page. */
  playerOpen: boolean;
  queueOpen: boolean;
  /** The YouTube picture stands above the mini player. */
  youtubeMiniVideoVisible: boolean;
};

const NOTHING_OPEN: OpenSurfaces = { playerOpen: false, queueOpen: false, youtubeMiniVideoVisible: false };

export type PlayerOverlayState = OpenSurfaces & ReturnType<typeof createOperations>;

const PlayerOverlayContext = createContext<PlayerOverlayState | null>(null);

/** Which surfaces of the player stand open; every screen may ask and change it. */
export function PlayerOverlayProvider({ children }: { children: ReactNode }) {
  const [surfaces, setSurfaces] = useState(NOTHING_OPEN);
  const [operations] = useState(() => createOperations(setSurfaces));

  useEffect(
    () =>
      registerAccountReset(({ previousUserId, userId }) => {
        if (previousUserId !== null && previousUserId !== userId) setSurfaces(NOTHING_OPEN);
      }),
    [],
  );

  const state = useMemo(() => ({ ...surfaces, ...operations }), [surfaces, operations]);
  return <PlayerOverlayContext value={state}>{children}</PlayerOverlayContext>;
}

export function usePlayerOverlay(): PlayerOverlayState {
  const state = useContext(PlayerOverlayContext);
  if (!state) throw new Error('usePlayerOverlay must be used inside PlayerOverlayProvider');
  return state;
}

/** They never change, so that a button may keep them. */
function createOperations(update: (change: (surfaces: OpenSurfaces) => OpenSurfaces) => void) {
  const set = (surface: keyof OpenSurfaces, isOpen: boolean) =>
    update((surfaces) => (surfaces[surface] === isOpen ? surfaces : { ...surfaces, [surface]: isOpen }));
  return {
    openPlayer: () => set('playerOpen', true),
    closePlayer: () => set('playerOpen', false),
    openQueue: () => set('queueOpen', true),
    closeQueue: () => set('queueOpen', false),
    /** For a page that opens from outside the app: it would lie under them. */
    closePlayerAndQueue: () => update((surfaces) => ({ ...surfaces, playerOpen: false, queueOpen: false })),
    showYoutubeMiniVideo: () => set('youtubeMiniVideoVisible', true),
    hideYoutubeMiniVideo: () => set('youtubeMiniVideoVisible', false),
    toggleYoutubeMiniVideo: () =>
      update((surfaces) => ({ ...surfaces, youtubeMiniVideoVisible: !surfaces.youtubeMiniVideoVisible })),
  };
}
