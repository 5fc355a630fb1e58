/** Needed to parse relative addresses. No request goes to this host. */
const PLACEHOLDER_ORIGIN = 'https://app.invalid';

/**
 * Pages that finish a sign-in or a password reset. Their links hold secrets, so the app never hands such a link on and
 * never redirects to one.
 */
export const AUTH_RETURN_PATHS = [
  '/app/confirm',
  '/app/reset-password',
  '/auth/callback',
  '/confirm',
  '/oauth-callback',
  '/reset-password',
];

/**
 * Control characters and backslashes. Parsers drop or replace them, so that the opened address differs from the checked
 * one.
 */
export const hasDeceptiveCharacter = (text: string) => /[\u0000-\u001f\u007f\\]/.test(text);

/** The router also takes paths with the names of route groups in them: "/(root)/confirm" is "/confirm". */
const withoutGroups = (path: string) => path.replace(/\/\([^/]*\)(?=\/|$)/g, '');

/** Whether `path` is one of `roots` or lies below one, in any letter case. */
export const isAtOrBelow = (path: string, roots: readonly string[]) =>
  roots.some((root) => `${withoutGroups(path).toLowerCase()}/`.startsWith(`${root}/`));

/** An address within the app or the site, with its dots resolved; null when it leads to another host. */
export function parseRelativePath(path: string): URL | null {
  if (!path.startsWith('/') || path.startsWith('//')) return null;
  try {
    const url = new URL(path, PLACEHOLDER_ORIGIN);
    // "/.//host" becomes "//host" only when it is parsed.
    return url.origin === PLACEHOLDER_ORIGIN && !url.pathname.startsWith('//') ? url : null;
  } catch {
    return null;
  }
}
