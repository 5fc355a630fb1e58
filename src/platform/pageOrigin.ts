/** The origin of the web page; null on a phone. */
export const pageOrigin: string | null = null;
