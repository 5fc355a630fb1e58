import { readLinkParam } from './readLinkParam';

type Variant = 'production' | 'beta';
type LinkParam = string | string[] | undefined;

/** A step of the sign-in that goes on in the app, or in the browser. */
export type AppAuthHandoff = {
  appUrl: string;
  kind?: 'signup' | 'magiclink';
  webHref: { pathname: '/confirm' | '/reset-password'; params: Record<string, string> };
};

/** `app.config.ts` registers the same. */
export const getNativeAppScheme = (variant: Variant): string =>
  variant === 'production' ? 'ai.sonivex' : 'ai.sonivex.beta';

/** The link in an e-mail that confirms an address or signs in. Null without a token. */
export function buildAppConfirmHandoff(
  params: { token_hash?: LinkParam; type?: LinkParam },
  variant: Variant,
): AppAuthHandoff | null {
  const token = readLinkParam(params.token_hash);
  if (token === null) return null;
  const type = readLinkParam(params.type) ?? 'signup';
  const kind = type === 'signup' ? 'signup' : 'magiclink';
  return { ...buildHandoff('/confirm', { token_hash: token, type }, variant), kind };
}

/** The link in an e-mail that leads to a new password. Null if a value is missing. */
export function buildAppResetPasswordHandoff(
  params: { email?: LinkParam; token?: LinkParam },
  variant: Variant,
): AppAuthHandoff | null {
  const email = readLinkParam(params.email);
  const token = readLinkParam(params.token);
  return email === null || token === null ? null : buildHandoff('/reset-password', { email, token }, variant);
}

const buildHandoff = (
  pathname: AppAuthHandoff['webHref']['pathname'],
  params: Record<string, string>,
  variant: Variant,
): AppAuthHandoff => ({
  appUrl: `${getNativeAppScheme(variant)}:/${pathname}?${new URLSearchParams(params)}`,
  webHref: { pathname, params },
});
