import { useMemo } from 'react';
import { useRouter } from 'expo-router';
import { CommonActions, type NavigationAction } from 'expo-router/react-navigation';
import { useAccountScope } from '@/core/session/useAccountScope';
import type { AppHref } from './routes';
import { findAppStack, popDownToPosition, useRootNavigation, type RootNavigation } from './navigationState';

/** What a content screen is asked to show when it is returned to. `locate` is a time in seconds. */
export type LocateParams = { locate?: string | number; follow?: string };

const CONTENT_PATH = /^\/(episodes|podcasts|clips|downloads)\/([^/?#]+)$/;

/** Counts up for the whole app, so that locating the same time again is still a new request. */
let locateRequests = 0;
export const createLocateRequest = () => String(++locateRequests);

/** Goes back to the open screen of `href`, if there is one, and hands it the time to locate. */
function returnToContent(container: RootNavigation, href: AppHref): boolean {
  const [path, params] = typeof href === 'string' ? [href, undefined] : [href.pathname, href.params];
  const [, kind, segment] = CONTENT_PATH.exec(path) ?? [];
  const id = segment === '[id]' ? params?.id : segment;
  const appStack = findAppStack(container.getRootState());
  if (!kind || id === undefined || id === '' || !appStack) return false;

  const getPageOf = ({ name, params }: { name: string; params?: object }) =>
    `${name} ${(params as { id?: unknown } | undefined)?.id}`;
  const position = appStack.routes.map(getPageOf).lastIndexOf(`${kind}/[id] ${id}`, appStack.index);
  const route = appStack.routes[position];
  if (!route?.key) return false;

  if (params?.locate !== undefined) {
    const { locate, follow } = params;
    const request: NavigationAction = CommonActions.setParams({
      locate,
      follow,
      locateRequest: createLocateRequest(),
    });
    container.dispatch({ ...request, source: route.key });
  }
  if (position < appStack.index) container.dispatch(popDownToPosition(appStack, position));
  return true;
}

/**
 * Opens episodes, podcasts, clips and downloads without stacking a page that is open already. What an account began
 * opens nothing after its end.
 */
export function useContentNavigation() {
  const container = useRootNavigation();
  const router = useRouter();
  const account = useAccountScope();
  return useMemo(() => {
    const backTo = (href: AppHref) => returnToContent(container, href);
    return {
      returnToContent: backTo,
      openContent: (href: AppHref) => {
        if (!account.isOver() && !backTo(href)) router.push(href);
      },
    };
  }, [account, container, router]);
}
