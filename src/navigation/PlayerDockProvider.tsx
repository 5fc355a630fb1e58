import { createContext, useContext, useEffect, useMemo, useState, type ReactNode } from 'react';

/** Where an episode's page lets the player stand, in the window's points. */
export type PlayerDockRect = { x: number; y: number; width: number; height: number };

type Registration = { owner: object; rect: PlayerDockRect };

type PlayerDockState = {
  /** An episode is loaded and a page has a place for it. */
  docked: boolean;
  episodeLoaded: boolean;
  frame: PlayerDockRect | null;
  setEpisodeLoaded: (isLoaded: boolean) => void;
  /** The last owner wins; null takes back only what the same owner registered. */
  setFrame: (owner: object, rect: PlayerDockRect | null) => void;
};

const NO_DOCK: PlayerDockState = {
  docked: false,
  episodeLoaded: false,
  frame: null,
  setEpisodeLoaded: () => {},
  setFrame: () => {},
};

const PlayerDockContext = createContext(NO_DOCK);

/** Where an episode's page, which has the place, and the player, which takes it, meet. */
export function PlayerDockProvider({ children }: { children: ReactNode }) {
  const [episodeLoaded, setEpisodeLoaded] = useState(false);
  const [registration, setRegistration] = useState<Registration | null>(null);
  const [setFrame] = useState(
    () => (owner: object, rect: PlayerDockRect | null) => setRegistration((known) => register(known, owner, rect)),
  );
  const frame = registration?.rect ?? null;
  const state = useMemo(
    () => ({ docked: episodeLoaded && frame !== null, episodeLoaded, frame, setEpisodeLoaded, setFrame }),
    [episodeLoaded, frame, setFrame],
  );
  return <PlayerDockContext value={state}>{children}</PlayerDockContext>;
}

export const usePlayerDock = () => useContext(PlayerDockContext);

/** Offers the player a place in the calling page while `enabled`. */
export function useRegisterPlayerDock(rect: PlayerDockRect | null, enabled: boolean): void {
  const { setFrame } = usePlayerDock();
  const [owner] = useState(() => ({}));
  const isOffered = enabled && rect !== null;
  const { x, y, width, height } = rect ?? { x: 0, y: 0, width: 0, height: 0 };

  useEffect(
    () => setFrame(owner, isOffered ? { x, y, width, height } : null),
    [setFrame, owner, isOffered, x, y, width, height],
  );
  useEffect(() => () => setFrame(owner, null), [setFrame, owner]);
}

function register(known: Registration | null, owner: object, rect: PlayerDockRect | null): Registration | null {
  if (!rect) return known?.owner === owner ? null : known;
  const isKnown = known?.owner === owner && isSameRect(known.rect, rect);
  return isKnown ? known : { owner, rect };
}

const isSameRect = (a: PlayerDockRect, b: PlayerDockRect) =>
  a.x === b.x && a.y === b.y && a.width === b.width && a.height === b.height;
