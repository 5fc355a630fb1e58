import type { PostAuthRedirect } from './postAuthRedirect';

/**
 * An app that runs in a web page is left and loaded anew while somebody signs in at another company. It would keep its
 * target in the page's storage here. On a phone the app stays, so there is nothing to keep and no page to leave.
 */
export const getCurrentWebOrigin = (): string | null => null;
export const canUseExternalPostAuthRedirect = (): boolean => false;
export const navigateToExternalPostAuthUrl = (_url: string): void => {};
export const stashPendingPostAuthRedirect = (_target: PostAuthRedirect): void => {};
export const consumePendingPostAuthRedirect = (): string | null => null;
export const clearPendingPostAuthRedirect = (): void => {};
