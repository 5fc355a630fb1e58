import { AUDIO_UNAVAILABLE_ERROR_TAG, TRANSPORT_SECURITY_ERROR_TAG } from '@/platform/audioFailures';
import { isOnlineEpisode, type PlaybackItem } from './playbackItem';

// What an audio address, or the text of a failure, tells. Podcasts come from hosts of every kind and age.

const INSECURE_PREFIX = /^http:\/\//i;

export const isInsecureHttpUrl = (link: string): boolean => INSECURE_PREFIX.test(link.trim());

/** Plain http is refused on a phone, and nearly every host also answers over https. */
export const upgradeHttpToHttps = (link: string): string =>
  isInsecureHttpUrl(link) ? link.trim().replace(INSECURE_PREFIX, 'https://') : link;

/** The service plays a file on, for hosts that a phone can't talk to. */
export const isStreamProxyUrl = (address: string): boolean => parseUrl(address)?.pathname === '/p/audio';

/** Audio that a listener uploaded; `storageHost` is the ending of the host names of the service's own storage. */
function isUploadedAudioSource(address: string, storageHost: string | null): boolean {
  if (address.startsWith('users/')) return true;
  return storageHost !== null && parseUrl(address)?.hostname.toLowerCase().endsWith(storageHost) === true;
}

type EpisodeLink = { episodeId: string | null; link: string; linkType: string | null };

/** Whether the service may play this episode on when its host fails. */
export function isEpisodeLinkStreamProxyEligible(
  { episodeId, link, linkType }: EpisodeLink,
  storageHost: string | null,
): boolean {
  return (
    Boolean(episodeId?.trim() && link.trim()) &&
    linkType?.toLowerCase() !== 'youtube' &&
    !isUploadedAudioSource(link, storageHost) &&
    !isStreamProxyUrl(link)
  );
}

export function isStreamProxyFallbackEligible(item: PlaybackItem, storageHost: string | null): boolean {
  const { episodeId, linkType, mediaType, uri } = item;
  const isEpisodeAudio = isOnlineEpisode(item) && mediaType === 'audio';
  return isEpisodeAudio && isEpisodeLinkStreamProxyEligible({ episodeId, link: uri, linkType }, storageHost);
}

/** The host may not speak https at all. */
export const isHttpUpgradedPlaybackItem = ({ upgradedFromHttp, uri }: PlaybackItem): boolean =>
  upgradedFromHttp === true || isInsecureHttpUrl(uri);

export function getErrorText(error: unknown): string {
  if (error instanceof Error) return `${error.name}: ${error.message}`;
  return error === null || error === undefined ? '' : String(error);
}

export const isAudioUnavailableError = (error: unknown): boolean =>
  getErrorText(error).includes(AUDIO_UNAVAILABLE_ERROR_TAG);

const TRANSPORT_SECURITY_WORDS = [
  TRANSPORT_SECURITY_ERROR_TAG,
  'app transport security',
  'cleartext',
  'sslhandshake',
  'sslexception',
  'sslpeerunverified',
  'certpathvalidator',
  'certificate',
  'trust anchor',
  'secure connection',
  'tls',
];

export function isTransportSecurityError(error: unknown): boolean {
  const text = getErrorText(error).toLowerCase();
  return (
    TRANSPORT_SECURITY_WORDS.some((word) => text.includes(word)) ||
    /nsurlerrordomain.*(1022|120[0-6])(?!\d)/s.test(text)
  );
}

const OWN_HOSTS = ['localhost', '127.0.0.1', '::1', '[::1]'];

/** The server that a listener can be told about; none for addresses of this device. */
export function extractAudioHost(address: string): string | undefined {
  const url = parseUrl(address);
  if (!url || !['http:', 'https:'].includes(url.protocol)) return undefined;
  const host = url.hostname.toLowerCase();
  return host && !OWN_HOSTS.includes(host) ? host : undefined;
}

function parseUrl(address: string): URL | null {
  try {
    return new URL(address);
  } catch {
    return null;
  }
}
