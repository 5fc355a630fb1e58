/** The `extra` values of the build. Any may be missing or have another type. */
type BuildExtra = Record<string, unknown>;

/** Sent with every request as "X-Sonivex-Client". */
const DEFAULT_CLIENT_WORD = 'sonivex-app';
const WEB_ORIGINS = { production: 'https://www.example.com', beta: 'https://beta.example.com' };
/** The key of the local service. A real service needs its own, from the build settings. */
const LOCAL_PUBLISHABLE_KEY = 'sb_publishable_local0000000000000000000000000';

const usableText = (value: unknown): string | null => (typeof value === 'string' && value.trim()) || null;

/** Removes slashes at the end, since paths that begin with one are added. */
const usableBaseUrl = (value: unknown): string | null => usableText(value)?.replace(/\/+$/, '') || null;

const oneOf = <Option extends string>(value: unknown, options: readonly Option[]): Option | null =>
  options.find((option) => option === value) ?? null;

/**
 * In a browser the local service serves the page, so `pageOrigin` stands in for every address that is not set.
 */
export function resolveRuntimeConfig(extra: BuildExtra, pageOrigin: string | null) {
  const appVariant = oneOf(extra.appVariant, ['production']) ?? 'beta';
  const apiUrl = (usableBaseUrl(extra.apiUrl) ?? pageOrigin ?? WEB_ORIGINS[appVariant]) as string;
  const local = (path: string) => (pageOrigin ? `${pageOrigin}${path}` : null);
  return {
    appVariant: appVariant as 'production' | 'beta',
    /** Origin of web links. */
    apiUrl,
    /** The base address of all requests. It has the same value as `apiUrl`. */
    apiRequestUrl: apiUrl,
    clientWord: usableText(extra.clientWord) ?? DEFAULT_CLIENT_WORD,
    androidDistribution: oneOf(extra.androidDistribution, ['google-play']) ?? ('website' as const),
    androidUpdateChannel: oneOf(extra.androidUpdateChannel, ['stable', 'preview']),
    pushEnabled: extra.pushEnabled === true,
    /** The hosted authentication service. */
    supabaseUrl: usableBaseUrl(extra.authServiceUrl) ?? pageOrigin,
    supabasePublishableKey: usableText(extra.authServicePublishableKey) ?? (pageOrigin ? LOCAL_PUBLISHABLE_KEY : null),
    /** Media on hosts with this suffix is in the service's own storage. If it is not set, no host matches. */
    objectStorageHost: usableText(extra.objectStorageHost),
    /** The two public podcast directories. */
    appleDirectoryUrl: usableText(extra.appleDirectoryUrl) ?? local('/local/apple/search'),
    indexDirectoryUrl: usableText(extra.indexDirectoryUrl) ?? local('/local/index/search'),
    /** The service that hosts the feedback forms, and its name for each of them. */
    feedbackFormUrl: usableBaseUrl(extra.feedbackFormUrl) ?? local('/local/forms'),
    feedbackFormIds: {
      general: usableText(extra.feedbackFormGeneral) ?? 'general',
      episode: usableText(extra.feedbackFormEpisode) ?? 'episode',
      processing: usableText(extra.feedbackFormProcessing) ?? 'processing',
    },
    /** Origin of the product's web site: terms, documentation, news. */
    siteUrl: usableBaseUrl(extra.siteUrl) ?? pageOrigin ?? WEB_ORIGINS.production,
    supportEmail: usableText(extra.supportEmail) ?? 'support@example.com',
    /** The invitation to the listeners' Discord server. */
    communityUrl: usableText(extra.communityUrl) ?? 'https://discord.example.com/sonivex',
    /** Where AI apps reach the listener's library. */
    mcpServerUrl: usableText(extra.mcpServerUrl) ?? `${apiUrl}/mcp`,
    /** Where Readwise shows its access token. */
    readwiseTokenUrl: usableText(extra.readwiseTokenUrl) ?? 'https://readwise.io/access_token',
  };
}

export type RuntimeConfig = ReturnType<typeof resolveRuntimeConfig>;
