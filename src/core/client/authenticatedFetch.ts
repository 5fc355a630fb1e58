import { ApiError } from './apiError';
import { isSameAccount } from './accessToken';
import type { SendRequest } from './guardedFetch';

/** Carries a request's path template from the typed client to here; it never leaves the app. */
export const SCHEMA_PATH_HEADER = 'X-Sonivex-Schema-Path';

export type AuthenticatedFetchOptions = {
  clientWord: string;
  /** The session's token, null when nobody is signed in. */
  getAccessToken: () => Promise<string | null>;
  allowsAnonymousRetry?: (schemaPath: string | null) => boolean;
  /** Hears of every final reply, refusals too. */
  onResponse?: (response: Response) => void;
  fetch?: SendRequest;
};

export function withSchemaPath(request: Request, schemaPath: string): Request {
  const marked = new Request(request);
  marked.headers.set(SCHEMA_PATH_HEADER, schemaPath);
  return marked;
}

/**
 * Sends requests as the signed-in account. A refused token gets up to two more attempts: with the token that the
 * session holds by then, and without any where the call also answers strangers.
 */
export function createAuthenticatedFetch({
  clientWord,
  getAccessToken,
  allowsAnonymousRetry = () => false,
  onResponse,
  fetch = (request) => globalThis.fetch(request),
}: AuthenticatedFetchOptions): SendRequest {
  const prepare = (request: Request, token: string | null) => {
    const headers = new Headers(request.headers);
    headers.delete(SCHEMA_PATH_HEADER);
    headers.set('X-Sonivex-Client', clientWord);
    headers.set('X-Sonivex-Platform', 'android');
    if (token === null) headers.delete('Authorization');
    else headers.set('Authorization', `Bearer ${token}`);
    // A request's body can be read once: each attempt takes a copy.
    return new Request(request.clone(), { headers, credentials: 'omit' });
  };

  return async (request) => {
    const schemaPath = request.headers.get(SCHEMA_PATH_HEADER);
    const token = await getAccessToken();
    let response = await fetch(prepare(request, token));

    if (response.status === 401 && token !== null) {
      const latest = await getAccessToken();
      // Another account may have signed in meanwhile: what the first one asked for is not done in its name.
      if (latest !== null && latest !== token && isSameAccount(latest, token)) {
        response = await fetch(prepare(request, latest));
      }
      if (response.status === 401 && allowsAnonymousRetry(schemaPath)) {
        response = await fetch(prepare(request, null));
      }
    }

    onResponse?.(response);
    if (response.ok) return response;
    const { method, url } = request;
    const rawBody = await response.text();
    throw new ApiError({ status: response.status, rawBody, headers: response.headers, method, url, schemaPath });
  };
}
