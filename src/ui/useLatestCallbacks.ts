import { useLayoutEffect, useState } from 'react';

type Callbacks = Record<string, (...values: never[]) => void>;

/**
 * The same functions for good, each doing what its newest version does: what gets them need not render again, and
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
