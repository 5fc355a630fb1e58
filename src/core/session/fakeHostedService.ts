/*
 * Answers a real hosted client inside the test process, without a network. `startApp` builds a
 * client whose requests end in `answer`, which reads the switches of the shared `service` object
 * for each request, so a test can change them while an app runs. `issueTokens` notes each refresh
 * token it hands out, and renewals are checked against that map. The `stored` map outlives the
 * clients, which is how a session gets from one start to the next.
 */
import { createHostedClient } from './hostedClient';
import { createSessionStorage } from './sessionStorage';

const getEmail = (userId: string) => `${userId}@example.com`;
const encode = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64url');

function createToken(userId: string, exp: number): string {
  return `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode({ sub: userId, email: getEmail(userId), exp })}.${encode('signed')}`;
}

/**
 * Also takes a whole Authorization header: "Bearer " stays in the part before the first dot, and
 * the payload is still the second part.
 */
const getUserId = (token: string): string => JSON.parse(Buffer.from(token.split('.')[1]!, 'base64url').toString()).sub;

/**
 * The hosted authentication service for tests, with the storage of the device. Each new client is a new start of the
 * app.
 */
export function createFakeHostedService() {
  const stored = new Map<string, string>();
  const service = {
    isOnline: true,
    isBroken: false,
    /** It takes requests and never answers. */
    isSilent: false,
    /** What the phone keeps. */
    stored,
    /** How far the clock of the device is ahead of the service's. */
    clockLeadMs: 0,
    /** Refresh tokens that still hold, with the account of each. */
    refreshTokens: new Map<string, string>(),
    requests: [] as string[],

    issueTokens(userId: string) {
      const refreshToken = `refresh-${service.refreshTokens.size}`;
      service.refreshTokens.set(refreshToken, userId);
      return { accessToken: createToken(userId, getExpiry()), refreshToken };
    },

    startApp() {
      const storage = createSessionStorage({
        getItemAsync: async (key) => stored.get(key) ?? null,
        setItemAsync: async (key, value) => void stored.set(key, value),
        deleteItemAsync: async (key) => void stored.delete(key),
      });
      const client = createHostedClient({ url: 'https://auth.test', publishableKey: 'key', storage, fetch: answer });
      return { client, storage };
    },
  };

  // In seconds. With a lead of 3,600,000 ms the service's hour ends exactly at the present time of
  // the device, so the token looks expired at once.
  const getExpiry = () => Math.floor((Date.now() - service.clockLeadMs) / 1000) + 3600;

  async function answer(request: Request): Promise<Response> {
    const { pathname, searchParams } = new URL(request.url);
    // Noted before the switches are read, so failed and unanswered requests are in the list as
    // well.
    service.requests.push(`${request.method} ${pathname}`);
    if (!service.isOnline) throw new TypeError('Network request failed');
    if (service.isSilent) return new Promise(() => {});
    if (service.isBroken) return new Response('<h1>Bad gateway</h1>', { status: 502 });
    if (pathname.endsWith('/user')) return Response.json(userOf(getUserId(request.headers.get('Authorization')!)));
    if (pathname.endsWith('/logout')) return new Response(null, { status: 204 });
    const body = await request.json();
    // In a PKCE exchange the code itself serves as the user id, provided a verifier came with it.
    // A renewal doesn't remove the old refresh token, which holds until a test deletes it.
    const userId =
      searchParams.get('grant_type') === 'pkce'
        ? body.code_verifier && body.auth_code
        : service.refreshTokens.get(body.refresh_token);
    if (!userId) return Response.json({ code: 'refresh_token_not_found', message: 'Revoked' }, { status: 400 });
    const { accessToken, refreshToken } = service.issueTokens(userId);
    return Response.json({
      access_token: accessToken,
      refresh_token: refreshToken,
      token_type: 'bearer',
      expires_in: 3600,
      expires_at: getExpiry(),
      user: userOf(userId),
    });
  }

  return service;
}

const userOf = (id: string) => ({ id, email: getEmail(id), user_metadata: {}, app_metadata: {}, aud: '' });
