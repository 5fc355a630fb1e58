import { useRoute } from 'expo-router';
import { useNavigation, usePreventRemove, type NavigationAction } from 'expo-router/react-navigation';
import { useEffect, useRef } from 'react';

/** Pages with unsaved work, by the key of their route. Each function asks the listener and then repeats the action. */
const guards = new Map<string, (action: NavigationAction) => void>();

/** While `isHeld`, asks `mayLeave` before the calling page is removed. Other pages may open above it. */
export function useLeaveGuard(isHeld: boolean, mayLeave: () => Promise<boolean>): void {
  const navigation = useNavigation();
  const { key } = useRoute();
  const isAsking = useRef(false);

  const leave = async (action: NavigationAction) => {
    if (isAsking.current) return;
    isAsking.current = true;
    const isConfirmed = await mayLeave();
    isAsking.current = false;
    if (!isConfirmed) return;
    guards.delete(key);
    navigation.dispatch(action);
  };
  usePreventRemove(isHeld, ({ data }) => void leave(data.action));
  useEffect(() => {
    if (!isHeld) return;
    guards.set(key, (action) => void leave(action));
    return () => void guards.delete(key);
  });
}

/**
 * Whether one of the `removed` pages holds `action` back. For links: they change the app stack from outside, and then the
 * router asks no page.
 */
export function isHeldBack(action: NavigationAction, removed: readonly { key: string }[]): boolean {
  const ask = removed.map(({ key }) => guards.get(key)).find((guard) => guard !== undefined);
  // The router computes a state while it renders. A dialog can't open then.
  if (ask) queueMicrotask(() => ask(action));
  return ask !== undefined;
}
