import { useNavigationContainerRef } from 'expo-router';
import { CommonActions, StackActions, type NavigationAction } from 'expo-router/react-navigation';

export type NavigationState = {
  type?: string;
  key?: string;
  index?: number;
  routes: { key?: string; name: string; params?: object; state?: NavigationState }[];
};
type Stack = NavigationState & { key: string; index: number };

export type RootNavigation = {
  /** Undefined until the first page is drawn. */
  getRootState: () => NavigationState | undefined;
  dispatch: (action: NavigationAction) => void;
};

/** The navigation of the whole app, from any page. */
export const useRootNavigation = () => useNavigationContainerRef() as unknown as RootNavigation;

const getFocusedRoute = (state: NavigationState) => state.routes[state.index ?? 0];

const asStack = (state: NavigationState | undefined): Stack | null =>
  state?.type === 'stack' && state.key && state.index !== undefined ? (state as Stack) : null;

/** The app stack, when no page of the root stack covers it. */
export function findAppStack(state: NavigationState | undefined): Stack | null {
  for (let level = state; level;) {
    const route = getFocusedRoute(level);
    if (route?.name === '(root)') return asStack(route.state);
    level = route?.state;
  }
  return null;
}

/** The first stack on the focused way down that has a route called `name`. */
function findStackWith(name: string, state: NavigationState | undefined): Stack | null {
  for (let level = state; level; level = getFocusedRoute(level)?.state)
    if (level.routes.some((route) => route.name === name)) return asStack(level);
  return null;
}

/** Takes the pages above `position` off that very stack. */
export const popDownToPosition = (stack: Stack, position: number): NavigationAction => ({
  ...StackActions.pop(stack.index - position),
  target: stack.key,
});

function popDownTo(name: string, stack: Stack | null): NavigationAction | null {
  if (!stack) return null;
  const position = stack.routes.map((route) => route.name).lastIndexOf(name, stack.index);
  return position < 0 || position === stack.index ? null : popDownToPosition(stack, position);
}

/** Brings the app stack back to its tabs; null when they are in front already. */
export const getPopToMainTabsAction = (rootState: NavigationState | undefined) =>
  popDownTo('(tabs)', findAppStack(rootState));

/** Closes the modal pages above the app stack; null when there are none. */
export const getPopToAppStackAction = (state: NavigationState | undefined) =>
  popDownTo('(root)', findStackWith('(root)', state));

/** Removes one page from its stack, even if other pages lie above it. */
export const removePage = (key: string) => (state: { routes: { key: string; name: string }[] }) => {
  const routes = state.routes.filter((route) => route.key !== key);
  return CommonActions.reset({ ...state, routes, index: routes.length - 1 });
};

/** Takes every page above the tabs off the app stack and shows the tab `screen`. */
export const openInTabs = (appStack: Stack, screen: string, params?: object): NavigationAction => ({
  ...StackActions.popTo('(tabs)', { screen, params }),
  target: appStack.key,
});
