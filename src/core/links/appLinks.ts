type LinkParam = string | string[] | undefined;

/** The value of a link parameter: the first one, trimmed. Null if it is empty. */
export function readLinkParam(value: LinkParam): string | null {
  const first = Array.isArray(value) ? value[0] : value;
  return first?.trim() || null;
}

/** The scheme of links that open this variant of the app. */
export const getNativeAppScheme = (variant: string) => (variant === 'production' ? 'ai.sonivex' : 'ai.sonivex.beta');

/** An e-mail link, as an address of the app and as one of the web. */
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

/** The link that confirms an address or signs in. Null without its secret token. */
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
