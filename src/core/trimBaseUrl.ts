/** Without the slashes at its end, so that a path can follow. */
export const trimBaseUrl = (url: string): string => url.replace(/\/+$/, '');
