/** The URL schemes of the app's two variants. */
export const APP_SCHEMES = { production: 'ai.sonivex', beta: 'ai.sonivex.beta' };

/** Sign-in codes are only sent to the app, to pages of this service and to the address in the settings. */
export function isReturnAddress(address: string, origin: string, returnOrigin: string | null): boolean {
  if (!URL.canParse(address)) return false;
  const { protocol, origin: target } = new URL(address);
  return (
    Object.values(APP_SCHEMES).some((scheme) => protocol === `${scheme}:`) ||
    target === origin ||
    target === returnOrigin
  );
}
