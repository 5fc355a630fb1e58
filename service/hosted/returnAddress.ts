import { getNativeAppScheme } from '@/core/links/appLinks';

const VARIANTS = ['production', 'beta'] as const;

/** Sign-in codes are only sent to the app, to pages of this service and to the address in the settings. */
export function isReturnAddress(address: string, origin: string, returnOrigin: string | null): boolean {
  if (!URL.canParse(address)) return false;
  const { protocol, origin: target } = new URL(address);
  return (
    VARIANTS.some((variant) => protocol === `${getNativeAppScheme(variant)}:`) ||
    target === origin ||
    target === returnOrigin
  );
}
