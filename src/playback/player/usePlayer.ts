import { useSyncExternalStore } from 'react';
import { createRuntimeContext } from '@/core/runtimeContext';
import type {
  EpisodePlayerValue,
  PlayerCommands,
  PlayerOverlayPresence,
  PlayerValue,
  PlayerValues,
} from './playerValues';

export const PlayerCommandsContext = createRuntimeContext<PlayerCommands>();
export const PlayerOverlayPresenceContext = createRuntimeContext<PlayerOverlayPresence>();
/** The source of the values. It never changes, so a selector renders only when its own result changes. */
export const PlayerValuesContext = createRuntimeContext<PlayerValues>();

/** For lists and buttons: doesn't render while the player plays. */
export const usePlayerCommands = () => orThrow(PlayerCommandsContext.useValue(), 'usePlayerCommands');
export const usePlayerOverlayPresence = () =>
  orThrow(PlayerOverlayPresenceContext.useValue(), 'usePlayerOverlayPresence');
/** All of the player. Renders five times a second while it plays: only for what shows the time. */
export const usePlayer = () => usePlayerSelector((player) => player);

/** Renders only when the selected field changes: `usePlayerSelector((player) => player.status.playing)`. */
export function usePlayerSelector<Selected>(select: (player: PlayerValue) => Selected): Selected {
  const { readValue, subscribe } = orThrow(PlayerValuesContext.useValue(), 'usePlayerSelector');
  const read = () => select(readValue());
  return useSyncExternalStore(subscribe, read, read);
}

export function useEpisodePlayerSelector<Selected>(select: (player: EpisodePlayerValue) => Selected): Selected {
  const { readEpisodeValue, subscribe } = orThrow(PlayerValuesContext.useValue(), 'useEpisodePlayerSelector');
  const read = () => select(readEpisodeValue());
  return useSyncExternalStore(subscribe, read, read);
}

function orThrow<Value>(value: Value | null, hook: string): Value {
  if (!value) throw new Error(`${hook} must be used inside PlayerProvider`);
  return value;
}
