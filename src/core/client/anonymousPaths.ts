/** Calls that work without an account. If the token is refused, they are sent again without it. */
export const ANONYMOUS_PATHS: ReadonlySet<string> = new Set([
  '/api/audio/follow',
  '/api/audio/proxy-session',
  '/api/audio/proxy-session/{sessionId}/waveform',
  '/api/audio/stream-url',

  '/api/no-auth/announcement',
  '/api/no-auth/config',
  '/api/no-auth/email-otp',
  '/api/no-auth/forgot-password',
  '/api/no-auth/magic-link',
  '/api/no-auth/notifications/unregister',
  '/api/no-auth/reset-password',
  '/api/no-auth/signin',
  '/api/no-auth/signup',
  '/api/no-auth/verify-otp',
  '/api/no-auth/version/apk',

  '/api/no-auth/audio/dai',
  '/api/no-auth/clips/{id}',
  '/api/no-auth/episodes/{episodeId}/detail',
  '/api/no-auth/episodes/{episodeId}/speakers',
  '/api/no-auth/episodes/{episodeId}/transcripts',
  '/api/no-auth/episodes/{episodeId}/translations',
  '/api/no-auth/episodes/{episodeId}/translations/{lang}',
  '/api/no-auth/lists/{id}',
  '/api/no-auth/lists/{id}/episodes',
  '/api/no-auth/lists/{id}/podcasts',
  '/api/no-auth/podcasts/{podId}/detail',
  '/api/no-auth/podcasts/{podId}/episodes/inf',

  '/api/search/episodes',
  '/api/search/podcasts',
  '/api/search/podcasts/by-original-index',

  '/api/trending',
  '/api/trending/collections',
  '/api/trending/collections/{seq}',
  '/api/trending/episodes',
  '/api/trending/latest',
  '/api/trending/podcasts',
]);

/**
 * Compares the path template, not the address that is sent: "/api/trending/collections/{seq}" is
 * found, "/api/trending/collections/7" is not. A request built by hand has no template, so null
 * gives false and its 401 stands. `createAuthenticatedFetch` asks this only after a request with a
 * token got a 401, and after the renewed token, if there was one, was refused too. A path missing
 * from the set therefore fails with that 401.
 */
export const allowsAnonymousRetry = (schemaPath: string | null): boolean =>
  schemaPath !== null && ANONYMOUS_PATHS.has(schemaPath);
