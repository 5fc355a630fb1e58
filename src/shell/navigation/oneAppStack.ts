import type { NavigationAction, ParamListBase, Router, StackNavigationState } from 'expo-router/react-navigation';
import { shallow } from 'zustand/shallow';

type StackState = StackNavigationState<ParamListBase>;
type StackRoute = StackState['routes'][number];
type OpenPayload = { name: string; params?: NestedParams };
type NestedParams = { screen?: string; params?: object };
type StackRouter = Router<StackState, NavigationAction>;

const OPENING_ACTIONS = ['PUSH', 'NAVIGATE', 'REPLACE'];
const APP_STACK = '(root)';
const TABS = '(tabs)';

/**
 * The app stack lives once. Content that is opened from a modal page above it (or by a link while one is open) closes
 * the modal pages and joins the pages that are there; left to itself the router would stack a second app, with
 * another tab bar and another player, over the first.
 */
export function withOneAppStack(original: StackRouter): Partial<StackRouter> {
  return {
    getStateForAction(state, action, options) {
      const opened = action.payload as OpenPayload | undefined;
      const isForThisStack = !action.target || action.target === state.key;
      if (isForThisStack && OPENING_ACTIONS.includes(action.type) && opened?.name === APP_STACK) {
        const position = state.routes.map((route) => route.name).lastIndexOf(APP_STACK);
        const appStack = state.routes[position];
        if (appStack) {
          const routes = [...state.routes.slice(0, position), openInside(appStack, opened.params)];
          return { ...state, routes, index: position };
        }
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
