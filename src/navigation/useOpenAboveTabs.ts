import { useRouter } from 'expo-router';
import { useCallback } from 'react';
import { getPopToMainTabsAction, useRootNavigation } from './navigationState';
import type { AppHref } from './routes';

/**
 * Leaves a page that a link has opened: the pages above the tabs close, and `href` opens above them. If the link has
 * started the app without tabs, or unsaved work holds a page below, `href` replaces the page.
 */
export function useOpenAboveTabs(): (href: AppHref) => void {
  const container = useRootNavigation();
  const router = useRouter();
  return useCallback(
    (href) => {
      const findWay = () => getPopToMainTabsAction(container.getRootState());
      const pop = findWay();
      if (pop) container.dispatch(pop);
      if (!pop || findWay()) router.replace(href);
      else router.push(href);
    },
    [container, router],
  );
}
