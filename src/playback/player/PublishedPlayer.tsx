import { useSyncExternalStore, type ReactNode } from 'react';
import type { RuntimeContext } from '@/core/runtimeContext';
import type { PlayerValues } from './playerValues';
import {
  EpisodePlayerContext,
  PlayerCommandsContext,
  PlayerContext,
  PlayerOverlayPresenceContext,
  PlayerValuesContext,
} from './usePlayer';

/** Publishes the player to both app roots. */
export function PublishedPlayer({ children, values }: { children: ReactNode; values: PlayerValues }) {
  const { readCommands, readEpisodeValue, readPresence, readValue, subscribe } = values;
  return (
    <PlayerValuesContext.Provider value={values}>
      <Published context={PlayerCommandsContext} read={readCommands} subscribe={subscribe}>
        <Published context={PlayerOverlayPresenceContext} read={readPresence} subscribe={subscribe}>
          <Published context={PlayerContext} read={readValue} subscribe={subscribe}>
            <Published context={EpisodePlayerContext} read={readEpisodeValue} subscribe={subscribe}>
              {children}
            </Published>
          </Published>
        </Published>
      </Published>
    </PlayerValuesContext.Provider>
  );
}

/** Each value has its own context. So a new time renders only what shows the time. */
function Published<Value>({
  children,
  context: Context,
  read,
  subscribe,
}: {
  children: ReactNode;
  context: RuntimeContext<Value>;
  read: () => Value;
  subscribe: (listener: () => void) => () => void;
}) {
  const value = useSyncExternalStore(subscribe, read, read);
  return <Context.Provider value={value}>{children}</Context.Provider>;
}
