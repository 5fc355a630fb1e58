import { createContext, Fragment, useContext, useLayoutEffect, useState, type ReactNode } from 'react';
import { create } from 'zustand';

type Overlay = { name: string; owner: object; content: ReactNode };

/** The host above the whole app and the player. A page that covers the app needs its own host. */
export const TopHostContext = createContext('root');

/** The overlays of each host, the oldest first. */
const useHosts = create<Record<string, readonly Overlay[]>>(() => ({}));

function updateHost(host: string, update: (overlays: readonly Overlay[]) => readonly Overlay[]) {
  useHosts.setState((hosts) => ({ [host]: update(hosts[host] ?? []) }));
}

/** Draws the overlays of this host. They read the contexts around the host, not those of their portal. */
export function OverlayHost({ name }: { name?: string }) {
  const topHost = useContext(TopHostContext);
  const overlays = useHosts((hosts) => hosts[name ?? topHost]);
  return overlays?.map((overlay) => <Fragment key={overlay.name}>{overlay.content}</Fragment>);
}

type OverlayPortalProps = {
  /** Without a name it is the one above the whole app. */
  host?: string;
  /** Unique within the host. */
  name: string;
  children: ReactNode;
};

/** Draws its children in a host instead of in place. */
export function OverlayPortal({ host: wantedHost, name, children }: OverlayPortalProps) {
  const topHost = useContext(TopHostContext);
  const host = wantedHost ?? topHost;
  const [owner] = useState(() => ({}));

  useLayoutEffect(() => {
    const overlay = { name, owner, content: children };
    updateHost(host, (overlays) =>
      overlays.some((known) => known.name === name)
        ? overlays.map((known) => (known.name === name ? overlay : known))
        : [...overlays, overlay],
    );
  }, [host, name, owner, children]);

  // Under a new name the old overlay goes before the new one comes.
  useLayoutEffect(
    () => () => updateHost(host, (overlays) => overlays.filter((overlay) => overlay.owner !== owner)),
    [host, name, owner],
  );
  return null;
}
