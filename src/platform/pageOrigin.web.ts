/** In the browser, the app and the service have the same origin. */
export const pageOrigin: string | null = window.location.origin;
