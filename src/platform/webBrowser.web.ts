import { openBrowserAsync as openWindow } from 'expo-web-browser';

export { maybeCompleteAuthSession, openAuthSessionAsync } from 'expo-web-browser';

/** The web's pages share the app's origin here, and would open the app again: the local service stands in for them. */
export function openBrowserAsync(address: string) {
  const { origin, pathname, search, hash } = new URL(address);
  const isPageOfTheWeb = origin === window.location.origin && !pathname.startsWith('/local/');
  return openWindow(isPageOfTheWeb ? `${origin}/local/site${pathname}${search}${hash}` : address);
}
