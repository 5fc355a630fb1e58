import { useCallback } from 'react';
import { useFocusEffect, useRouter } from 'expo-router';
import { useAuth } from '@/core/session/AuthProvider';
import { useSettings } from '@/core/settings/SettingsProvider';
import { findAppStack, openInTabs, useRootNavigation } from './navigationState';

export type MainTab = 'home' | 'ask' | 'library';
type TabParams = Record<string, string>;

/** Opens a main tab, never over a pile of content pages. */
export function useOpenMainTab() {
  const container = useRootNavigation();
  const router = useRouter();
  return useCallback(
    (name: MainTab, params?: TabParams) => {
      const appStack = findAppStack(container.getRootState());
      // In one step: tabs that came to the front first would open the tab that the app begins on.
      if (appStack) container.dispatch(openInTabs(appStack, name, params));
      else router.navigate(params ? { pathname: `/${name}`, params } : `/${name}`);
    },
    [container, router],
  );
}

/** Stands where an old address leads to a main tab; acts again whenever it comes to the front. */
export function MainTabRedirect({ name, params }: { name: MainTab; params?: TabParams }) {
  const openMainTab = useOpenMainTab();
  // The parameters are few and written anew at each render: compare what they say.
  const said = JSON.stringify(params);
  useFocusEffect(
    useCallback(() => openMainTab(name, said ? (JSON.parse(said) as TabParams) : undefined), [openMainTab, name, said]),
  );
  return null;
}

/** Where the app begins. Null while that isn't known: at an account's first start on this phone. */
export function useDefaultMainTab(): 'home' | 'library' | null {
  const { user } = useAuth();
  const { homePage, knowsFirstPage } = useSettings();
  if (!user) return 'home';
  if (!knowsFirstPage) return null;
  return homePage === 'Library' ? 'library' : 'home';
}
