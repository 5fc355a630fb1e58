import { useLayoutEffect, useState } from 'react';
import { useSameWhileEqual } from './useSameWhileEqual';

type Action = (...values: never[]) => unknown;

/**
 * For a group of values and functions, some of which may be missing. Returns the same group while it offers the same. Its
 * functions never change and always call the newest version.
 */
export function useSameFunctions<Offer extends object>(offer: Offer): Offer {
  const [{ follow, settle }] = useState(() => createFollower(offer));
  useLayoutEffect(() => follow(offer));
  return useSameWhileEqual(settle(offer));
}

function createFollower<Offer extends object>(first: Offer) {
  let latest = first as Record<string, Action>;
  const settled: Record<string, Action> = {};
  const settleAction = (name: string) => (settled[name] ??= (...values) => latest[name]?.(...values));
  return {
    follow: (offer: Offer) => void (latest = offer as typeof latest),
    settle: (offer: Offer) =>
      Object.fromEntries(
        Object.entries(offer).map(([name, value]) => [name, typeof value === 'function' ? settleAction(name) : value]),
      ) as Offer,
  };
}
