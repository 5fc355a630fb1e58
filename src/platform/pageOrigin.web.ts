/** App and service share one origin in the browser. */
export const pageOrigin: string | null = window.location.origin;
