import { useLayoutEffect, useState } from 'react';
import { useSameWhileEqual } from './useSameWhileEqual';

type Action = (...values: never[]) => unknown;

/**
 * Returns functions that never change and always call the newest version of those in `group`. So their receivers don't
 * render again. The group may also hold values. It stays the same object until a value changes, or a function comes or
 * goes.
 */
export function useSameFunctions<Group extends object>(group: Group): Group {
  const [{ follow, settle }] = useState(() => createFollower(group));
  useLayoutEffect(() => follow(group));
  return useSameWhileEqual(settle(group));
}

function createFollower<Group extends object>(first: Group) {
  let latest = first as Record<string, Action>;
  const settled: Record<string, Action> = {};
  const settleAction = (name: string) => (settled[name] ??= (...values) => latest[name]?.(...values));
  return {
    follow: (group: Group) => void (latest = group as typeof latest),
    settle: (group: Group) =>
      Object.fromEntries(
        Object.entries(group).map(([name, value]) => [name, typeof value === 'function' ? settleAction(name) : value]),
      ) as Group,
  };
}
