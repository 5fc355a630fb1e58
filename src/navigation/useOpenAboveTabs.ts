import { useNavigationContainerRef, useRouter } from 'expo-router';
import { useCallback } from 'react';
import { getPopToMainTabsAction, type NavigationState } from './navigationState';
import type { AppHref } from './routes';

/**
 * Leaves a page that a link has opened: the pages above the tabs close, and `href` opens above them. If the link has
 * started the app without tabs, `href` replaces the page.
 */
export function useOpenAboveTabs(): (href: AppHref) => void {
  const container = useNavigationContainerRef();
  const router = useRouter();
  return useCallback(
    (href) => {
      const pop = getPopToMainTabsAction(container.getRootState() as NavigationState | undefined);
      if (!pop) return router.replace(href);
      container.dispatch(pop);
      router.push(href);
    },
    [container, router],
  );
}
