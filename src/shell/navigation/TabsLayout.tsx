import { Redirect, Tabs } from 'expo-router';
import { useDefaultMainTab } from '@/navigation/mainTabs';
import { useMainNavigationPlacement } from '@/ui/layout/environment';
import { useAppTheme } from '@/ui/ThemeProvider';
import { BottomTabBar } from './BottomTabBar';
import { beginOnTab } from './beginOnTab';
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
