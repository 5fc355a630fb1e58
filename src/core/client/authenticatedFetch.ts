import { getAccountScope } from '@/core/accountChanges';
import { ScopeEndedError, type Scope } from '@/core/scope';
import { ApiError } from './apiError';
import type { SendRequest } from './guardedFetch';
import { ServiceUnreachableError } from './requestLimits';

/** Hands a request's path template from the typed client to `authenticatedFetch`, which removes it before sending. */
export const SCHEMA_PATH_HEADER = 'X-Sonivex-Schema-Path';

export type SessionToken = { token: string; userId: string };

export type AuthenticatedFetchOptions = {
  clientWord: string;
  /** The session's current token; null when nobody is signed in. Gets the token that the service has refused, if any. */
  getAccessToken: (refused?: SessionToken) => Promise<SessionToken | null>;
  /** A request belongs to the account that is signed in when it begins. It ends with that account. */
  getAccount?: () => Scope;
  allowsAnonymousRetry?: (schemaPath: string | null) => boolean;
  /** Called with every final reply, including refusals. */
  onResponse?: (response: Response) => void;
  fetch?: SendRequest;
};

export function withSchemaPath(request: Request, schemaPath: string): Request {
  const marked = new Request(request);
  marked.headers.set(SCHEMA_PATH_HEADER, schemaPath);
  return marked;
}

/**
 * Sends requests as the signed-in account. If the token is refused, the request is sent again with the renewed token,
 * and then without any if the call works without an account.
 */
export function createAuthenticatedFetch({
  clientWord,
  getAccessToken,
  getAccount = getAccountScope,
  allowsAnonymousRetry = () => false,
  onResponse,
  fetch = (request) => globalThis.fetch(request),
}: AuthenticatedFetchOptions): SendRequest {
  /** Whose tokens an account's requests use. While another account signs in, its token comes before its scope. */
  const owners = new WeakMap<Scope, string>();
  const readToken = async (account: Scope, refused?: SessionToken) => {
    const access = await account.wait(getAccessToken(refused));
    if (!access) return null;
    const owner = owners.get(account) ?? access.userId;
    if (access.userId !== owner) throw new ScopeEndedError();
    owners.set(account, owner);
    return access;
  };

  const prepare = (request: Request, access: SessionToken | null) => {
    const headers = new Headers(request.headers);
    headers.delete(SCHEMA_PATH_HEADER);
    headers.set('X-Sonivex-Client', clientWord);
    headers.set('X-Sonivex-Platform', 'android');
    if (access) headers.set('Authorization', `Bearer ${access.token}`);
    else headers.delete('Authorization');
    // A request's body can be read only once, so each attempt sends a copy.
    return new Request(request.clone(), { headers, credentials: 'omit' });
  };

  return async (request) => {
    const schemaPath = request.headers.get(SCHEMA_PATH_HEADER);
    const account = getAccount();
    const send = (as: SessionToken | null) => account.wait(fetch(prepare(request, as)));
    const access = await readToken(account);
    let response = await send(access);

    if (response.status === 401 && access) {
      const latest = await readToken(account, access);
      if (latest && latest.token !== access.token) response = await send(latest);
      if (response.status === 401 && allowsAnonymousRetry(schemaPath)) response = await send(null);
    }

    // Public networks, such as those of hotels, answer every request with their own sign-in page.
    if (response.ok && response.headers.get('Content-Type')?.startsWith('text/html'))
      throw new ServiceUnreachableError(request);
    onResponse?.(response);
    if (response.ok) return response;
    const { method, url } = request;
    const rawBody = await response.text();
    throw new ApiError({ status: response.status, rawBody, headers: response.headers, method, url, schemaPath });
  };
}
