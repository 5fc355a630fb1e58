import { useSyncExternalStore } from 'react';
import { createRuntimeContext } from '@/core/runtimeContext';
import type {
  EpisodePlayerValue,
  PlayerCommands,
  PlayerOverlayPresence,
  PlayerValue,
  PlayerValues,
} from './playerValues';

export const PlayerContext = createRuntimeContext<PlayerValue>();
export const PlayerCommandsContext = createRuntimeContext<PlayerCommands>();
export const PlayerOverlayPresenceContext = createRuntimeContext<PlayerOverlayPresence>();
export const EpisodePlayerContext = createRuntimeContext<EpisodePlayerValue>();
/** The source of the values. It never changes, so a selector renders only when its own result changes. */
export const PlayerValuesContext = createRuntimeContext<PlayerValues>();

/** Renders five times a second while the player plays. Only for what shows the time. */
export const usePlayer = () => orThrow(PlayerContext.useValue(), 'usePlayer');
/** For lists and buttons: doesn't render while the player plays. */
export const usePlayerCommands = () => orThrow(PlayerCommandsContext.useValue(), 'usePlayerCommands');
export const usePlayerOverlayPresence = () =>
  orThrow(PlayerOverlayPresenceContext.useValue(), 'usePlayerOverlayPresence');
/** Renders as often as `usePlayer`. */
export const useEpisodePlayer = () => orThrow(EpisodePlayerContext.useValue(), 'useEpisodePlayer');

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
