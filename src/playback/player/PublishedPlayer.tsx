/*
 * Puts the commands and the overlay presence into a context each, so that a change of one renders
 * only the components that read it. The values object itself is passed on as it is.
 */
import { useSyncExternalStore, type ReactNode } from 'react';
import type { RuntimeContext } from '@/core/runtimeContext';
import type { PlayerValues } from './playerValues';
import { PlayerCommandsContext, PlayerOverlayPresenceContext, PlayerValuesContext } from './usePlayer';

/** Publishes the player to both app roots. */
export function PublishedPlayer({ children, values }: { children: ReactNode; values: PlayerValues }) {
  const { readCommands, readPresence, subscribe } = values;
  return (
    <PlayerValuesContext.Provider value={values}>
      <Published context={PlayerCommandsContext} read={readCommands} subscribe={subscribe}>
        <Published context={PlayerOverlayPresenceContext} read={readPresence} subscribe={subscribe}>
          {children}
        </Published>
      </Published>
    </PlayerValuesContext.Provider>
  );
}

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
  // `read` must return the same value until something has changed, or React would render again and
  // again. As `children` keeps its identity, a new value renders only the context's consumers.
  const value = useSyncExternalStore(subscribe, read, read);
  return <Context.Provider value={value}>{children}</Context.Provider>;
}
