import { isPendingOAuthRedirect } from '@/core/session/pendingOAuthRedirect';

const APP_SCHEME = /^(?!https?:)[a-z][a-z\d+.-]*:\/*/i;

/**
 * Turns a link into a path within the app. If the router got the whole address, it would decode the query twice. Null
 * makes the router ignore the link: an open sign-in session of the in-app browser waits for it.
 */
export function redirectSystemPath({ initial, path }: { initial: boolean; path: string }): string | null {
  return !initial && isPendingOAuthRedirect(path) ? null : path.replace(APP_SCHEME, '/');
}
