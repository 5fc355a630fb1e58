import { isPendingOAuthRedirect } from '@/core/session/pendingOAuthRedirect';

/** Keeps the router away from the link that an open sign-in session of the in-app browser waits for. */
export function redirectSystemPath({ initial, path }: { initial: boolean; path: string }): string | null {
  return !initial && isPendingOAuthRedirect(path) ? null : path;
}
