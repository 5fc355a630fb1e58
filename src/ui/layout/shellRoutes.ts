export const MAIN_TAB_NAMES = ['home', 'ask', 'library', 'you'] as const;
type MainTabName = (typeof MAIN_TAB_NAMES)[number];

const TAB_GROUP = '(tabs)';

/** Shown without tab bar and player: pages that links from outside open. */
const SHELL_CHROME_HIDDEN_ROUTES: readonly string[] = [
  'app/confirm',
  'app/reset-password',
  'confirm',
  'reset-password',
  'oauth-callback',
  'auth/callback/notion',
  'connections/obsidian/connect',
];

/** The router's state, as far as it is read here. */
export type RouteTree = {
  index?: number;
  routes: readonly { name: string; state?: RouteTree }[];
};

export function getMainTabFromSegments(segments: readonly string[]): MainTabName | null {
  const group = segments.indexOf(TAB_GROUP);
  const name = group < 0 ? undefined : segments[group + 1];
  return MAIN_TAB_NAMES.find((tab) => tab === name) ?? null;
}

function isShellChromeHiddenRoute(name: string): boolean {
  return SHELL_CHROME_HIDDEN_ROUTES.includes(name);
}

export function isShellChromeHiddenNavigationState(state: RouteTree): boolean {
  return focusReaches(state, isShellChromeHiddenRoute);
}

export function playerOverlayRouteIsInsideTabs(name: string): boolean {
  return name === TAB_GROUP;
}

export function playerOverlayNavigationStateIsInsideTabs(state: RouteTree): boolean {
  return focusReaches(state, playerOverlayRouteIsInsideTabs);
}

/** Follows the focused route of each nested navigator until one matches. */
function focusReaches({ index, routes }: RouteTree, matches: (name: string) => boolean): boolean {
  const last = routes.length - 1;
  const focused = routes[Math.min(index ?? last, last)];
  if (!focused) return false;
  if (matches(focused.name)) return true;
  return focused.state ? focusReaches(focused.state, matches) : false;
}
