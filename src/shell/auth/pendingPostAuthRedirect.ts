import type { PostAuthRedirect } from './postAuthRedirect';

/**
 * In a web page, the app would be left during a sign-in with another provider and would have to store its redirect. On
 * a phone the app stays open, so these functions do nothing.
 */
export const getCurrentWebOrigin = (): string | null => null;
export const canUseExternalPostAuthRedirect = (): boolean => false;
export const navigateToExternalPostAuthUrl = (_url: string): void => {};
export const stashPendingPostAuthRedirect = (_target: PostAuthRedirect): void => {};
export const consumePendingPostAuthRedirect = (): string | null => null;
export const clearPendingPostAuthRedirect = (): void => {};
