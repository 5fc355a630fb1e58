import { SITE_URL, STAY_IN_BROWSER } from '@/core/links/siteLinks';
import { AUTH_RETURN_PATHS, hasDeceptiveCharacter, isAtOrBelow, parseRelativePath } from './incomingPath';

const SECRETS = ['access_token', 'code', 'refresh_token', 'token', 'token_hash'];

/** `path` without secrets. "/" if the path could lead to another host or finish a sign-in. */
export function sanitizeUnmatchedRelativePath(path: string): string {
  const trimmed = path.trim();
  if (hasDeceptiveCharacter(path) || !trimmed) return '/';
  const url = parseRelativePath(trimmed.startsWith('/') ? trimmed : `/${trimmed}`);
  if (!url || isAtOrBelow(url.pathname, AUTH_RETURN_PATHS)) return '/';
  for (const secret of SECRETS) url.searchParams.delete(secret);
  const query = url.searchParams.toString();
  return query ? `${url.pathname}?${query}` : url.pathname;
}

type Build = { apiUrl: string; variant: string };

/** The web address of a link that has no page in the app. */
export function getUnmatchedLinkUrl(path: string, { apiUrl, variant }: Build): string {
  const safePath = sanitizeUnmatchedRelativePath(path);
  const isOfWebApp = /^\/(dashboard|app)([/?]|$)/.test(safePath);
  const base = !isOfWebApp && variant === 'production' ? SITE_URL : apiUrl;
  return `${base}${safePath}${STAY_IN_BROWSER}`;
}
