import { useLayoutEffect, useState } from 'react';

type Callbacks = Record<string, (...values: never[]) => void>;

/**
 * Returns functions that never change and always call the newest version. So their receivers do not render again, and
 * gestures are built once.
 */
export function useLatestCallbacks<Named extends Callbacks>(callbacks: Named): Named {
  const [{ stable, follow }] = useState(() => createFollowers(callbacks));
  useLayoutEffect(() => follow(callbacks));
  return stable;
}

function createFollowers<Named extends Callbacks>(first: Named) {
  let latest = first;
  const names = Object.keys(first);
  return {
    stable: Object.fromEntries(
      names.map((name) => [name, (...values: never[]) => latest[name]!(...values)]),
    ) as unknown as Named,
    follow: (callbacks: Named) => {
      latest = callbacks;
    },
  };
}
