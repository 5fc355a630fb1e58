/** The account that an access token (a JWT) was issued to; undefined where it can't be read. */
function getAccount(token: string): unknown {
  try {
    const payload = token.split('.')[1]!.replaceAll('-', '+').replaceAll('_', '/');
    return JSON.parse(atob(payload)).sub;
  } catch {
    return undefined;
  }
}

export const isSameAccount = (token: string, other: string): boolean => getAccount(token) === getAccount(other);
