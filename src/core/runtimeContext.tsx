import { createContext, useContext, useLayoutEffect, useRef, useSyncExternalStore, type ReactNode } from 'react';
import { useShallow } from 'zustand/react/shallow';

export type RuntimeContext<Value> = {
  Provider: (props: { value: Value; children: ReactNode }) => ReactNode;
  useValue: () => Value | null;
  /**
   * Renders only when the result changes. A list or an object counts as unchanged while what it holds is the same.
   */
  useSelected: <Selected>(select: (value: Value | null) => Selected) => Selected;
  /** The published value, for code outside components. */
  getSnapshot: () => Value | null;
};

/**
 * A context whose value both app roots can read. The media root mounts the provider; the other root reads a copy in
 * this module.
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

  // Layout effects run before ordinary effects. So when the innermost ordinary effect of the media root runs, all
  // services are published.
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
    // Below the provider, reading the snapshot too would only cause a second render.
    const read = provided === null ? getSnapshot : () => null;
    const published = useSyncExternalStore(subscribe, read, read);
    return provided ?? published;
  }

  function useSelected<Selected>(select: (value: Value | null) => Selected): Selected {
    const keep = useShallow(select);
    const read = () => keep(snapshot);
    return useSyncExternalStore(subscribe, read, read);
  }

  return { Provider, useValue, useSelected, getSnapshot };
}
