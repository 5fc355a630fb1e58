import type { ParamListBase, Router, TabNavigationState } from 'expo-router/react-navigation';
import type { MainTab } from '@/navigation/mainTabs';

type PartialTabs = Parameters<Router<TabNavigationState<ParamListBase>, never>['getRehydratedState']>[0];
type TabsRouter = Pick<Router<TabNavigationState<ParamListBase>, never>, 'getRehydratedState'>;

/**
 * Lets the app begin on `tab` if it was opened at its first address. `IndexRoute` would lead there too, but only after
 * the tabs have been drawn once without it. Later states stay as they are.
 */
export function beginOnTab(router: TabsRouter, tab: MainTab | null): TabsRouter {
  let isStart = true;
  return {
    getRehydratedState(state, options) {
      const start = isStart && tab ? openTabInsteadOfIndex(state, tab) : state;
      isStart = false;
      return router.getRehydratedState(start, options);
    },
  };
}

function openTabInsteadOfIndex(state: PartialTabs, tab: MainTab): PartialTabs {
  const isAtIndex = state.routes.length === 1 && state.routes[0]?.name === 'index';
  return isAtIndex ? { routes: [{ name: tab }] } : state;
}
