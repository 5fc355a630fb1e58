/** The schemes under which the app's two variants can be reached. */
export const APP_SCHEMES = { production: 'ai.sonivex', beta: 'ai.sonivex.beta' };

/** Codes only go back to the app itself, to this service's own pages and to the address in the settings. */
export function isReturnAddress(address: string, origin: string, returnOrigin: string | null): boolean {
  if (!URL.canParse(address)) return false;
  const { protocol, origin: target } = new URL(address);
  return (
    Object.values(APP_SCHEMES).some((scheme) => protocol === `${scheme}:`) ||
    target === origin ||
    target === returnOrigin
  );
}
