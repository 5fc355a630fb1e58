/** Only there to parse relative addresses; nothing ever asks it for anything. */
const PLACEHOLDER_ORIGIN = 'https://app.invalid';

/** Pages that finish a step of the account. Their secrets must not travel on, and nothing leads back to them. */
export const AUTH_RETURN_PATHS = [
  '/app/confirm',
  '/app/reset-password',
  '/auth/callback',
  '/confirm',
  '/oauth-callback',
  '/reset-password',
];

/** Control characters and backslashes: parsers drop or bend them, so that a harmless look hides another address. */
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
    // "/.//host" only now shows that it means a host.
    return url.origin === PLACEHOLDER_ORIGIN && !url.pathname.startsWith('//') ? url : null;
  } catch {
    return null;
  }
}
