import { ApiError } from './apiError';
import type { SendRequest } from './guardedFetch';
import { ServiceUnreachableError } from './requestLimits';

/** Carries a request's path template from the typed client to here; it never leaves the app. */
export const SCHEMA_PATH_HEADER = 'X-Sonivex-Schema-Path';

export type AccessToken = { token: string; userId: string };

export type AuthenticatedFetchOptions = {
  clientWord: string;
  /** The session's token by now, null when nobody is signed in. */
  getAccessToken: () => Promise<AccessToken | null>;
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
  const prepare = (request: Request, access: AccessToken | null) => {
    const headers = new Headers(request.headers);
    headers.delete(SCHEMA_PATH_HEADER);
    headers.set('X-Sonivex-Client', clientWord);
    headers.set('X-Sonivex-Platform', 'android');
    if (access) headers.set('Authorization', `Bearer ${access.token}`);
    else headers.delete('Authorization');
    // A request's body can be read once: each attempt takes a copy.
    return new Request(request.clone(), { headers, credentials: 'omit' });
  };

  return async (request) => {
    const schemaPath = request.headers.get(SCHEMA_PATH_HEADER);
    const access = await getAccessToken();
    let response = await fetch(prepare(request, access));

    if (response.status === 401 && access) {
      const latest = await getAccessToken();
      // Another account may have signed in meanwhile: what the first one asked for is not done in its name.
      if (latest && latest.token !== access.token && latest.userId === access.userId) {
        response = await fetch(prepare(request, latest));
      }
      if (response.status === 401 && allowsAnonymousRetry(schemaPath)) {
        response = await fetch(prepare(request, null));
      }
    }

    // A network that asks for a sign-in of its own, as in hotels, answers every request with its page.
    if (response.ok && response.headers.get('Content-Type')?.startsWith('text/html'))
      throw new ServiceUnreachableError(request);
    onResponse?.(response);
    if (response.ok) return response;
    const { method, url } = request;
    const rawBody = await response.text();
    throw new ApiError({ status: response.status, rawBody, headers: response.headers, method, url, schemaPath });
  };
}
