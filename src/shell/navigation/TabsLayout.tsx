import { Redirect, Tabs } from 'expo-router';
import type { ParamListBase, Router, TabNavigationState } from 'expo-router/react-navigation';
import { useDefaultMainTab, type MainTab } from '@/navigation/mainTabs';
import { useMainNavigationPlacement } from '@/ui/layout/environment';
import { useAppTheme } from '@/ui/ThemeProvider';
import { BottomTabBar } from './BottomTabBar';
import { PageFrame } from './PageFrame';

/** The main tabs, with their bar at the bottom edge of compact windows. */
export function TabsLayout() {
  const { colors } = useAppTheme();
  const firstTab = useDefaultMainTab();
  const hasOwnBar = useMainNavigationPlacement() === 'bottom';
  return (
    <Tabs
      backBehavior="history"
      screenLayout={({ children }) => <PageFrame>{children}</PageFrame>}
      screenOptions={{ headerShown: false, sceneStyle: { backgroundColor: colors.background } }}
      tabBar={({ state }) => hasOwnBar && <BottomTabBar activeTab={getShownTab(state.routes[state.index]!.name)} />}
      UNSTABLE_router={(router) => beginOnTab(router, firstTab)}
    />
  );
}

/** The first address looks like Home until another tab is known. */
const getShownTab = (route: string) => (route === 'index' ? 'home' : route);

export const YouTabPlaceholderRoute = () => <Redirect href="/" />;

type PartialTabs = Parameters<Router<TabNavigationState<ParamListBase>, never>['getRehydratedState']>[0];
type TabsRouter = Pick<Router<TabNavigationState<ParamListBase>, never>, 'getRehydratedState'>;

/**
 * Lets the app begin on `tab` if it was opened at its first address. `IndexRoute` would lead there too, but only after
 * the tabs have been drawn once without it. Later states stay as they are.
 */
function beginOnTab(router: TabsRouter, tab: MainTab | null): TabsRouter {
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
