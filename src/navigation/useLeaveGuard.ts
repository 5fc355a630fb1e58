import { useRoute } from 'expo-router';
import {
  NavigationRouteContext,
  useNavigation,
  usePreventRemove,
  type NavigationAction,
} from 'expo-router/react-navigation';
import { createContext, useContext, useEffect, useRef } from 'react';
import { createStore, useStore } from 'zustand';
import { noteFailure } from '@/core/noteFailure';
import { useSameFunctions } from '@/ui/rendering/useSameFunctions';
import { useIsSheetClosing } from '@/ui/sheet/sheetContext';

type Guard = {
  /** The key of the route that the page is on. */
  route: string;
  /** Resolves to whether the page may be left. */
  ask: () => Promise<boolean>;
  /** Asks, and then removes the page by repeating `action`. */
  leave: (action: NavigationAction) => Promise<void>;
};

/** The pages with unsaved work, by their id: the key of their route, or the id of a page within a sheet. */
const guards = createStore<Readonly<Record<string, Guard>>>(() => ({}));

/** The routes that hold the pages, and beside them the player. */
const FRAMES: readonly string[] = ['__root', '(root)'];

/** The id of a page within a sheet of several pages. Null on a page with a route of its own. */
export const SheetPageContext = createContext<string | null>(null);

/** Null: the page can't be left yet. What would remove it happens afterwards, and the page is asked for again. */
type MayLeave = (() => Promise<boolean>) | null;

/**
 * While `isHeld`, asks `mayLeave` before the calling page goes: by the back key, a button, a link or a notification. Other
 * pages may open above it. A page in a sheet is not asked for once the sheet closes.
 */
export function useLeaveGuard(isHeld: boolean, mayLeave: MayLeave): void {
  const route = useContext(NavigationRouteContext);
  const isOnPage = route !== undefined && !FRAMES.includes(route.name);
  // A list can also be made in the player, which lies on no page. No component moves from one to the other.
  // eslint-disable-next-line react-hooks/rules-of-hooks
  if (isOnPage) usePageGuard(isHeld, mayLeave);
}

function usePageGuard(isHeld: boolean, mayLeave: MayLeave): void {
  const navigation = useNavigation();
  const route = useRoute().key;
  const id = useContext(SheetPageContext) ?? route;
  const isClosing = useIsSheetClosing();
  const isActive = isHeld && !isClosing;
  const isAsking = useRef(false);
  /** What would remove the page. It happens once the listener agrees, or the page can be left without a question. */
  const postponed = useRef<NavigationAction>(null);

  const ask = async () => {
    // A second press on "Back" opens no second question.
    if (isAsking.current || !mayLeave) return false;
    isAsking.current = true;
    try {
      return await mayLeave();
    } catch (error) {
      noteFailure('ask before leaving a page', error);
      return false;
    } finally {
      isAsking.current = false;
    }
  };
  const leave = async (action: NavigationAction) => {
    postponed.current = action;
    if (!mayLeave || isAsking.current) return;
    const isAllowed = await ask();
    const latest = postponed.current;
    postponed.current = null;
    if (isAllowed && latest) navigation.dispatch(allow(latest, route));
  };
  const latest = useSameFunctions({ ask, leave });

  useEffect(() => {
    if (!isActive) return;
    guards.setState({ [id]: { ...latest, route } });
    return () => {
      guards.setState(({ [id]: _gone, ...others }) => others, true);
      const action = postponed.current;
      postponed.current = null;
      // First, what the page shows next may set a guard of its own.
      if (action) queueMicrotask(() => navigation.dispatch(copyAction(action)));
    };
  }, [id, isActive, latest, navigation, route]);
  usePreventRemove(isActive, ({ data: { action } }) => {
    if (getAllowed(action).includes(route)) queueMicrotask(() => navigation.dispatch(action));
    // Each guard of the route is called, but only one asks.
    else if (findGuard(route)?.leave === latest.leave) void leave(action);
  });
}

/** Of several pages in one sheet, the one in front is asked for. */
const findGuard = (route: string) =>
  Object.values(guards.getState())
    .filter((guard) => guard.route === route)
    .at(-1);

/** As if it came for the first time. The router marks an action with the pages that it has asked. */
const copyAction = ({ payload, source, target, type }: NavigationAction): NavigationAction => ({
  payload,
  source,
  target,
  type,
});

/** Whether the page has unsaved work. A sheet must not be swiped away then. */
export const useIsHeld = (id: string) => useStore(guards, (held) => id in held);

/** For a sheet that removes one of its pages: asks for the page's unsaved work. */
export const mayLeavePage = async (id: string): Promise<boolean> => (await guards.getState()[id]?.ask()) ?? true;

const ALLOWED = Symbol('pages that the listener agreed to leave');
type AskedAction = NavigationAction & { [ALLOWED]?: string[] };
const getAllowed = (action: AskedAction) => action[ALLOWED] ?? [];
const allow = (action: NavigationAction, route: string): AskedAction => ({
  ...action,
  [ALLOWED]: [...getAllowed(action), route],
});

/**
 * Whether one of the `removed` pages holds `action` back. For links: the router opens their page while it renders, and then
 * asks no page.
 */
export function isHeldBack(action: NavigationAction, removed: readonly { key: string }[]): boolean {
  const guard = removed
    .filter(({ key }) => !getAllowed(action).includes(key))
    .map(({ key }) => findGuard(key))
    .find(Boolean);
  // A dialog can't open during a render.
  if (guard) queueMicrotask(() => void guard.leave(action));
  return guard !== undefined;
}
