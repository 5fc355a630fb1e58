import type { NavigationAction, ParamListBase, Router, StackNavigationState } from 'expo-router/react-navigation';
import { shallow } from 'zustand/shallow';
import { createLocateRequest } from '@/navigation/contentNavigation';

type StackState = StackNavigationState<ParamListBase>;
type StackRoute = StackState['routes'][number];
type OpenPayload = { name: string; params?: NestedParams };
type NestedParams = { screen?: string; params?: object };
type StackRouter = Router<StackState, NavigationAction>;

const OPENING_ACTIONS = ['PUSH', 'NAVIGATE', 'REPLACE'];
const APP_STACK = '(root)';
const TABS = '(tabs)';

/**
 * The app stack lives once, at the bottom. Left to itself, the router would
 * - stack a second app, with another tab bar and another player, over the first when a modal page or a link opens
 *   content. Here the modal pages close, and the content joins the pages that are there.
 * - put a modal page in the place of the whole app when a page of the app stack gives way to it. Here only that page goes.
 */
export function withOneAppStack(original: StackRouter): Partial<StackRouter> {
  return {
    getStateForAction(state, action, options) {
      const opened = action.payload as OpenPayload | undefined;
      const isForThisStack = !action.target || action.target === state.key;
      const position = state.routes.map((route) => route.name).lastIndexOf(APP_STACK);
      const appStack = state.routes[position];
      if (isForThisStack && appStack && OPENING_ACTIONS.includes(action.type)) {
        const putAppStack = (changed: StackRoute) => {
          return { ...state, routes: [...state.routes.slice(0, position), changed], index: position };
        };
        if (opened?.name === APP_STACK) {
          // Links navigate; screens push.
          const returned = action.type === 'NAVIGATE' && returnToPage(appStack, opened.params);
          return putAppStack(returned || openInside(appStack, opened.params));
        }
        if (action.type === 'REPLACE' && position === state.index)
          return original.getStateForAction(putAppStack(closeFront(appStack)), { ...action, type: 'PUSH' }, options);
      }
      if (isForThisStack && action.type === 'PUSH' && opened && isInFront(state, opened)) return state;
      return original.getStateForAction(state, action, options);
    },
  };
}

/** A second tap may come before the page of the first one covers the button. */
function isInFront({ routes, index }: StackState, { name, params }: OpenPayload): boolean {
  const front = routes[index];
  return front?.name === name && shallow(front.params ?? {}, params ?? {});
}

function closeFront(appStack: StackRoute): StackRoute {
  const state = appStack.state as StackState | undefined;
  if (!state?.index) return appStack;
  return { ...appStack, state: { ...state, routes: state.routes.slice(0, state.index), index: state.index - 1 } };
}

/** The app stack down to the page that a link names, with what the link now says; null when that page isn't open. */
function returnToPage(appStack: StackRoute, { screen, params }: NestedParams = {}): StackRoute | null {
  const state = appStack.state as StackState | undefined;
  if (!state?.key || !screen || screen === TABS) return null;
  const position = state.routes
    .map((route) => getPagePath(route.name, route.params))
    .lastIndexOf(getPagePath(screen, params));
  const page = state.routes[position];
  if (!page) return null;
  const locateRequest = params && 'locate' in params ? { locateRequest: createLocateRequest() } : null;
  const routes = [...state.routes.slice(0, position), { ...page, params: { ...params, ...locateRequest } }];
  return { ...appStack, state: { ...state, routes, index: position } };
}

/** Tells pages of one kind apart by the values in their path: "episodes/[id]" with the id 42 is "episodes/42". */
function getPagePath(screen: string, params: object = {}): string {
  const path = screen.replace(/\[(?:\.{3})?(\w+)\]/g, (_, name) => String((params as Record<string, unknown>)[name]));
  const nested = params as NestedParams;
  return nested.screen ? `${path}/${getPagePath(nested.screen, nested.params)}` : path;
}

/** Part of the keys of pages opened here; a stack tells its pages apart by them. */
let openedPages = 0;

function openInside(appStack: StackRoute, { screen, params }: NestedParams = {}): StackRoute {
  if (!screen) return appStack;
  const state = appStack.state as StackState | undefined;
  // Not drawn yet: the app stack reads where to begin from its parameters.
  if (!state?.key) return { ...appStack, params: { screen, params, initial: false } };

  const tabs = state.routes.map((route) => route.name).lastIndexOf(TABS);
  const tabsRoute = state.routes[tabs];
  const routes =
    screen === TABS && tabsRoute
      ? [...state.routes.slice(0, tabs), { ...tabsRoute, params: { ...params } }]
      : [...state.routes, { key: `${screen}-opened-${++openedPages}`, name: screen, params }];
  return { ...appStack, state: { ...state, routes, index: routes.length - 1 } };
}
