/**
 * Pages of the web site have the app's origin here and would open the app again. The local service shows a page in
 * their place.
 */
export function toSitePage(address: string): string {
  const { origin, pathname, search, hash } = new URL(address);
  const isPageOfTheWeb = origin === window.location.origin && !pathname.startsWith('/local/');
  return isPageOfTheWeb ? `${origin}/local/site${pathname}${search}${hash}` : address;
}
