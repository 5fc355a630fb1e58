type LinkParam = string | string[] | undefined;

/** What a link says under one name: the first value, trimmed; null when there is nothing in it. */
export function readLinkParam(value: LinkParam): string | null {
  const first = Array.isArray(value) ? value[0] : value;
  return first?.trim() || null;
}

/** The scheme under which the phone finds this variant of the app. */
export const getNativeAppScheme = (variant: string) => (variant === 'production' ? 'ai.sonivex' : 'ai.sonivex.beta');

/** One step of an e-mail link, for the app and for the web. */
export type AppAuthHandoff = {
  appUrl: string;
  kind?: 'signup' | 'magiclink';
  webHref: { pathname: string; params: Record<string, string> };
};

function buildHandoff(page: string, params: Record<string, string>, variant: string): AppAuthHandoff {
  const query = new URLSearchParams(params).toString();
  return {
    appUrl: `${getNativeAppScheme(variant)}://${page}?${query}`,
    webHref: { pathname: `/${page}`, params },
  };
}

/** The link that confirms an address or signs in; null without the secret that proves it. */
export function buildAppConfirmHandoff(
  params: { token_hash?: LinkParam; type?: LinkParam },
  variant: string,
): AppAuthHandoff | null {
  const tokenHash = readLinkParam(params.token_hash);
  if (!tokenHash) return null;
  const type = readLinkParam(params.type) ?? 'signup';
  return {
    ...buildHandoff('confirm', { token_hash: tokenHash, type }, variant),
    kind: type === 'signup' ? 'signup' : 'magiclink',
  };
}

/** The link on which a new password is chosen. */
export function buildAppResetPasswordHandoff(
  params: { email?: LinkParam; token?: LinkParam },
  variant: string,
): AppAuthHandoff | null {
  const email = readLinkParam(params.email);
  const token = readLinkParam(params.token);
  return email && token ? buildHandoff('reset-password', { email, token }, variant) : null;
}
