import type { NavigationAction, ParamListBase, Router, StackNavigationState } from 'expo-router/react-navigation';
import { shallow } from 'zustand/shallow';
import { hasElapsed } from '@/core/clock';
import { createLocateRequest } from '@/navigation/contentNavigation';
import { isHeldBack } from '@/navigation/useLeaveGuard';
import { DOUBLE_PRESS_MS } from '@/ui/tasks/doublePress';

type StackState = StackNavigationState<ParamListBase>;
type StackRoute = StackState['routes'][number];
type OpenPayload = { name: string; params?: NestedParams };
type NestedParams = { screen?: string; params?: object };
type StackRouter = Router<StackState, NavigationAction>;

const OPENING_ACTIONS = ['PUSH', 'NAVIGATE', 'REPLACE'];
const APP_STACK = '(root)';
const TABS = '(tabs)';

/**
 * Keeps one app stack, at the bottom of the root stack. Without this, the router would
 * - open a second app stack, with its own tab bar and player, when a modal page or a link opens content. Here the modal
 *   pages close, and the content opens in the existing app stack.
 * - replace the whole app stack when one of its pages is replaced by a modal page. Here only that page is removed.
 */
export function withOneAppStack(original: StackRouter): Partial<StackRouter> {
  return {
    getStateForAction(state, action, options) {
      const next = applyAction(original, state, action, options);
      if (!next || !OPENING_ACTIONS.includes(action.type)) return next;
      return isHeldBack(action, getRemovedPages(state, next as StackState)) ? state : next;
    },
  };
}

function applyAction(original: StackRouter, ...[state, action, options]: Parameters<StackRouter['getStateForAction']>) {
  const opened = action.payload as OpenPayload | undefined;
  const isForThisStack = !action.target || action.target === state.key;
  const position = state.routes.map((route) => route.name).lastIndexOf(APP_STACK);
  const appStack = state.routes[position];
  if (isForThisStack && appStack && OPENING_ACTIONS.includes(action.type)) {
    const putAppStack = (changed: StackRoute) => {
      return { ...state, routes: [...state.routes.slice(0, position), changed], index: position };
    };
    // Links navigate; screens push.
    if (opened?.name === APP_STACK)
      return putAppStack(
        (action.type === 'NAVIGATE' && returnToPage(appStack, opened.params)) || openInside(appStack, opened.params),
      );
    if (action.type === 'REPLACE' && position === state.index)
      return original.getStateForAction(putAppStack(closeFront(appStack)), { ...action, type: 'PUSH' }, options);
  }
  if (isForThisStack && action.type === 'PUSH' && opened && isInFront(state, opened)) return state;
  const next = original.getStateForAction(state, action, options);
  return next && opened && isForThisStack && action.type === 'NAVIGATE' ? startAnew(state, next as StackState) : next;
}

/** A modal page that a link returns to with another address. The router would only hand it the new parameters. */
function startAnew(before: StackState, after: StackState): StackState {
  const routes = after.routes.map((page) => {
    const known = before.routes.find(({ key }) => key === page.key);
    return known && known.name !== APP_STACK ? withAddress(known, page.params) : page;
  });
  return { ...after, routes };
}

/** The pages of the root stack and of the app stack that are gone afterwards. */
function getRemovedPages(before: StackState, after: StackState): StackRoute[] {
  const getPages = ({ routes }: StackState): StackRoute[] =>
    routes.flatMap((route) => [route, ...((route.state as StackState | undefined)?.routes ?? [])]);
  const kept = new Set(getPages(after).map(({ key }) => key));
  return getPages(before).filter(({ key }) => !kept.has(key));
}

/** When a page was last opened in the app stack, also from a modal page. */
let openedAt = -Infinity;

/** For the app stack: opens a page once if its button is tapped twice. Later, a page may open on itself. */
export function withoutDoubleTaps(original: StackRouter): Partial<StackRouter> {
  return {
    getStateForAction(state, action, options) {
      const isForThisStack = !action.target || action.target === state.key;
      if (!isForThisStack || action.type !== 'PUSH') return original.getStateForAction(state, action, options);
      if (!hasElapsed(DOUBLE_PRESS_MS, openedAt) && isInFront(state, action.payload as OpenPayload)) return state;
      openedAt = Date.now();
      return original.getStateForAction(state, action, options);
    },
  };
}

/** A second tap may arrive before the new page covers the button. */
function isInFront({ routes, index }: StackState, { name, params }: OpenPayload): boolean {
  const front = routes[index];
  return front?.name === name && shallow(front.params ?? {}, params ?? {});
}

function closeFront(appStack: StackRoute): StackRoute {
  const state = appStack.state as StackState | undefined;
  if (!state?.index) return appStack;
  return { ...appStack, state: { ...state, routes: state.routes.slice(0, state.index), index: state.index - 1 } };
}

/** Goes back to the page of a link. Null if that page is not open. */
function returnToPage(appStack: StackRoute, { screen, params }: NestedParams = {}): StackRoute | null {
  const state = appStack.state as StackState | undefined;
  if (!state?.key || !screen || screen === TABS) return null;
  const position = state.routes
    .map((route) => getPagePath(route.name, route.params))
    .lastIndexOf(getPagePath(screen, params));
  const page = state.routes[position];
  if (!page) return null;
  const locateRequest = params && 'locate' in params ? { locateRequest: createLocateRequest() } : null;
  const routes = [...state.routes.slice(0, position), withAddress(page, { ...params, ...locateRequest })];
  return { ...appStack, state: { ...state, routes, index: position } };
}

/** What an open page is asked to show. All other parameters make another page. */
const REQUESTS = ['locate', 'follow', 'locateRequest'];
const getAddress = (params: object = {}) =>
  JSON.stringify(
    Object.entries(params)
      .filter(([name, value]) => !REQUESTS.includes(name) && value !== undefined)
      .sort(),
  );

/**
 * The page with new parameters. With another address, it gets a new key and so starts anew: what it did for the old address,
 * such as a request with a code, must not count for the new one.
 */
function withAddress(page: StackRoute, params: object | undefined): StackRoute {
  const { name } = page;
  return getAddress(page.params) === getAddress(params)
    ? { ...page, params }
    : { key: createPageKey(name), name, params };
}

/** The path of a page with its values: "episodes/[id]" with the id 42 is "episodes/42". */
function getPagePath(screen: string, params: object = {}): string {
  const path = screen.replace(/\[(?:\.{3})?(\w+)\]/g, (_, name) => String((params as Record<string, unknown>)[name]));
  const nested = params as NestedParams;
  // A link may have any values under this name, even a list.
  return typeof nested.screen === 'string' ? `${path}/${getPagePath(nested.screen, nested.params)}` : path;
}

/** Makes the keys of the pages opened here unique. */
let openedPages = 0;
const createPageKey = (name: string) => `${name}-opened-${++openedPages}`;

function openInside(appStack: StackRoute, { screen, params }: NestedParams = {}): StackRoute {
  if (!screen) return appStack;
  const state = appStack.state as StackState | undefined;
  // Not drawn yet, or unchanged since a link has started the app: the app stack opens the page in its parameters. With
  // `pop` it goes back to its tabs instead of opening them a second time.
  if (!state?.key) return { ...appStack, params: { screen, params, initial: false, pop: screen === TABS } };

  openedAt = Date.now();
  const tabs = state.routes.map((route) => route.name).lastIndexOf(TABS);
  const tabsRoute = state.routes[tabs];
  const routes =
    screen === TABS && tabsRoute
      ? [...state.routes.slice(0, tabs), { ...tabsRoute, params: { ...params } }]
      : [...state.routes, { key: createPageKey(screen), name: screen, params }];
  return { ...appStack, state: { ...state, routes, index: routes.length - 1 } };
}
