/** The `extra` values that the build embeds; anything may be missing or of another type. */
export type BuildExtra = Record<string, unknown>;

/** Sent with every request as "X-Sonivex-Client". */
const DEFAULT_CLIENT_WORD = 'sonivex-app';
const WEB_ORIGINS = { production: 'https://www.example.com', beta: 'https://beta.example.com' };
/** The key that the local service accepts; a real one comes with the build. */
const LOCAL_PUBLISHABLE_KEY = 'sb_publishable_local0000000000000000000000000';

const usableText = (value: unknown): string | null => (typeof value === 'string' && value.trim()) || null;

/** Without slashes at its end: each address here gets a path behind it. */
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
    /** Base of every request; the same value in another role. */
    apiRequestUrl: apiUrl,
    clientWord: usableText(extra.clientWord) ?? DEFAULT_CLIENT_WORD,
    androidDistribution: oneOf(extra.androidDistribution, ['google-play']) ?? ('website' as const),
    androidUpdateChannel: oneOf(extra.androidUpdateChannel, ['stable', 'preview']),
    pushEnabled: extra.pushEnabled === true,
    /** The hosted authentication service. */
    supabaseUrl: usableBaseUrl(extra.authServiceUrl) ?? pageOrigin,
    supabasePublishableKey: usableText(extra.authServicePublishableKey) ?? (pageOrigin ? LOCAL_PUBLISHABLE_KEY : null),
    /** Media of this host suffix is the service's own storage; unset, nothing matches. */
    objectStorageHost: usableText(extra.objectStorageHost),
    /** The two public podcast directories. */
    appleDirectoryUrl: usableText(extra.appleDirectoryUrl) ?? local('/local/apple/search'),
    indexDirectoryUrl: usableText(extra.indexDirectoryUrl) ?? local('/local/index/search'),
    feedbackFormUrl: usableText(extra.feedbackFormUrl) ?? local('/local/forms'),
    /** Origin of the product's web site: terms, documentation, news. */
    siteUrl: usableBaseUrl(extra.siteUrl) ?? pageOrigin ?? WEB_ORIGINS.production,
    supportEmail: usableText(extra.supportEmail) ?? 'support@example.com',
  };
}

export type RuntimeConfig = ReturnType<typeof resolveRuntimeConfig>;
