import { useLocalSearchParams, useNavigationContainerRef, usePathname } from 'expo-router';
import { Suspense, useEffect, useEffectEvent } from 'react';
import { runtimeConfig } from '@/core/runtimeConfig';
import { openBrowserAsync } from '@/platform/webBrowser';
import { Gallery } from './gallery';
import { getUnmatchedLinkUrl } from './links/unmatchedLink';
import { useOpenMainTab } from '@/navigation/mainTabs';
import { getPopToAppStackAction, type NavigationState } from '@/navigation/navigationState';

/** Addresses for which the app has no page. */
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
  const params = useLocalSearchParams();
  const container = useNavigationContainerRef();
  const openMainTab = useOpenMainTab();

  const leave = useEffectEvent(() => {
    const query = toQuery(params);
    const { apiUrl, appVariant: variant } = runtimeConfig;
    openBrowserAsync(getUnmatchedLinkUrl(query ? `${pathname}?${query}` : pathname, { apiUrl, variant })).catch(
      () => undefined,
    );
    const pop = getPopToAppStackAction(container.getRootState() as NavigationState | undefined);
    if (pop) container.dispatch(pop);
    openMainTab('home');
  });
  useEffect(() => leave(), []);
  return null;
}

/** The link's own parameters; the router adds the path under "not-found". */
function toQuery({ 'not-found': _, ...params }: ReturnType<typeof useLocalSearchParams>): string {
  const pairs = Object.entries(params).flatMap(([name, value]) =>
    [value ?? []].flat().map((single): [string, string] => [name, single]),
  );
  return new URLSearchParams(pairs).toString();
}
