import { createContext, useContext, useLayoutEffect, useRef, useSyncExternalStore, type ReactNode } from 'react';

export type RuntimeContext<Value> = {
  Provider: (props: { value: Value; children: ReactNode }) => ReactNode;
  useValue: () => Value | null;
  /** The published value, for code outside components. */
  getSnapshot: () => Value | null;
};

/**
 * A context whose value both app roots can read: the media root mounts the provider, and a snapshot beside it
 * carries the value to the screens of the other root.
 */
export function createRuntimeContext<Value>(): RuntimeContext<Value> {
  const Context = createContext<Value | null>(null);
  const subscribers = new Set<() => void>();
  let owner: object | null = null;
  let snapshot: Value | null = null;

  const publish = (value: Value | null) => {
    snapshot = value;
    for (const subscriber of [...subscribers]) subscriber();
  };
  const subscribe = (subscriber: () => void) => {
    subscribers.add(subscriber);
    return () => {
      subscribers.delete(subscriber);
    };
  };
  const getSnapshot = () => snapshot;

  // Layout effects publish during the commit: when the innermost element's ordinary effect runs, every service is out.
  function Provider({ value, children }: { value: Value; children: ReactNode }) {
    const instance = useRef({});
    useLayoutEffect(() => {
      const self = instance.current;
      if (owner && owner !== self) throw new Error('Media service already mounted');
      owner = self;
      return () => {
        if (owner !== self) return;
        owner = null;
        publish(null);
      };
    }, []);
    useLayoutEffect(() => {
      if (owner === instance.current) publish(value);
    }, [value]);
    return <Context.Provider value={value}>{children}</Context.Provider>;
  }

  function useValue() {
    const provided = useContext(Context);
    // Below the provider the snapshot adds nothing but a second render.
    const read = provided === null ? getSnapshot : () => null;
    const published = useSyncExternalStore(subscribe, read, read);
    return provided ?? published;
  }

  return { Provider, useValue, getSnapshot };
}
