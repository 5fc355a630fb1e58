import { SITE_URL } from '@/core/links/siteLinks';
import { toAppHref, type AppHref } from '@/navigation/routes';
import { AUTH_RETURN_PATHS, hasDeceptiveCharacter, isAtOrBelow, parseRelativePath } from '../links/incomingPath';

/** Where to go once someone has signed in: a page of the app, or of a web site that belongs to it. */
export type PostAuthRedirect = { kind: 'internal'; href: AppHref } | { kind: 'external'; url: string };

export type PostAuthRedirectOptions = {
  allowExternalOrigins?: boolean;
  /** The service's own address. */
  apiOrigin?: string | null;
  /** Where the app itself is served from, in a browser. Addresses there are pages of the app. */
  currentOrigin?: string | null;
};

const DISALLOWED_PATHS = [...AUTH_RETURN_PATHS, '/sign-in', '/signin'];
const matchesDisallowedPrefix = ({ pathname }: URL) => isAtOrBelow(pathname, DISALLOWED_PATHS);

/** Reads the redirect of a link. Null if there is none, or if it leads out of the app and its web sites. */
export function resolvePostAuthRedirect(
  value: unknown,
  options: PostAuthRedirectOptions = {},
): PostAuthRedirect | null {
  const text: unknown = Array.isArray(value) ? value[0] : value;
  if (typeof text !== 'string' || hasDeceptiveCharacter(text)) return null;
  const target = text.trim();
  if (target.startsWith('/')) {
    const url = parseRelativePath(target);
    return url && !matchesDisallowedPrefix(url) ? toInternal(url) : null;
  }
  return resolveAbsolute(target, options);
}

function resolveAbsolute(
  target: string,
  { allowExternalOrigins = false, apiOrigin, currentOrigin }: PostAuthRedirectOptions,
): PostAuthRedirect | null {
  const url = parseUrl(target);
  if (!url || url.username || url.password || !parseAllowedOrigin(target) || matchesDisallowedPrefix(url)) return null;
  if (url.origin === parseAllowedOrigin(currentOrigin)) return toInternal(url);
  if (!allowExternalOrigins || !buildTrustedExternalOrigins(apiOrigin).includes(url.origin)) return null;
  return { kind: 'external', url: `${url.origin}${url.pathname}${url.search}` };
}

function toInternal({ pathname, search, hash }: URL): PostAuthRedirect | null {
  return pathname.startsWith('//') ? null : { kind: 'internal', href: toAppHref(`${pathname}${search}${hash}`) };
}

function parseUrl(text: string): URL | null {
  try {
    return new URL(text);
  } catch {
    return null;
  }
}

const isLocalhostHost = (host: string) => host === 'localhost' || host === '127.0.0.1';

/** The origin of an address. Null unless the address is encrypted or on this machine. */
function parseAllowedOrigin(text: string | null | undefined): string | null {
  const url = text ? parseUrl(text.trim()) : null;
  const isAllowed = url?.protocol === 'https:' || (url?.protocol === 'http:' && isLocalhostHost(url.hostname));
  return url && isAllowed ? url.origin : null;
}

/** The web site answers under its bare domain and under "www". */
function buildTrustedExternalOrigins(apiOrigin: string | null | undefined): (string | null)[] {
  const domain = SITE_URL.replace(/^\w+:\/\/(www\.)?/, '');
  return [`https://${domain}`, `https://www.${domain}`, parseAllowedOrigin(apiOrigin)];
}
