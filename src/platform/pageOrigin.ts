/** The origin of the page that runs the script; there is none on a phone. */
export const pageOrigin: string | null = null;
