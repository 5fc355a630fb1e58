import { isPendingOAuthRedirect } from '@/core/session/pendingOAuthRedirect';

const APP_SCHEME = /^(?!https?:)[a-z][a-z\d+.-]*:\/*/i;

/**
 * Gives the router a link as a path within the app: from a whole address it would decode the values of the query twice.
 * Null keeps the router away from the link that an open sign-in session of the in-app browser waits for.
 */
export function redirectSystemPath({ initial, path }: { initial: boolean; path: string }): string | null {
  return !initial && isPendingOAuthRedirect(path) ? null : path.replace(APP_SCHEME, '/');
}
