import { usePathname } from 'expo-router';
import { Suspense, useEffect, useEffectEvent } from 'react';
import { runtimeConfig } from '@/core/runtimeConfig';
import { openBrowserAsync } from '@/platform/webBrowser';
import { Gallery } from './gallery';
import { getUnmatchedLinkUrl } from './links/unmatchedLink';
import { withQuery } from './links/withQuery';
import { useOpenMainTab } from '@/navigation/mainTabs';
import { getPopToAppStackAction, useRootNavigation } from '@/navigation/navigationState';
import { usePageParams } from '@/navigation/usePageParams';

/** Shown for an address that has no page in the app. */
export function NotFoundRoute() {
  const pathname = usePathname();
  if (!Gallery || pathname !== '/gallery') return <WebHandover pathname={pathname} />;
  return (
    <Suspense>
      <Gallery />
    </Suspense>
  );
}

/** Shows the address in the browser, and Home below it. */
function WebHandover({ pathname }: { pathname: string }) {
  // The router adds the path and the fragment to the link's own parameters.
  const { 'not-found': _path, '#': _fragment, ...query } = usePageParams();
  const container = useRootNavigation();
  const openMainTab = useOpenMainTab();

  const leave = useEffectEvent(() => {
    const { apiUrl, appVariant: variant } = runtimeConfig;
    openBrowserAsync(getUnmatchedLinkUrl(withQuery(pathname, query), { apiUrl, variant })).catch(() => undefined);
    const pop = getPopToAppStackAction(container.getRootState());
    if (pop) container.dispatch(pop);
    openMainTab('home');
  });
  useEffect(() => leave(), []);
  return null;
}
