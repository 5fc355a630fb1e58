import { z } from 'zod';
import type { ServiceClient } from '@/core/client/typedClient';
import { noteFailure } from '@/core/noteFailure';
import { onFirstUse } from '@/core/onFirstUse';
import { isInsecureHttpUrl, upgradeHttpToHttps } from './audioAddresses';
import { isOnlineEpisode, type PlaybackItem } from './playbackItem';

/** The address an episode can be played or downloaded from. */
export async function resolveEpisodeAudioUrl(
  apiClient: ServiceClient,
  { link, linkType }: { link: string; linkType: string | null },
): Promise<string> {
  if (!link.trim()) throw new Error('Episode audio is unavailable');
  if (linkType === 'youtube') return link;
  return upgradeHttpToHttps(link.startsWith('users/') ? await findUploadedAudio(apiClient, link) : link);
}

async function findUploadedAudio(apiClient: ServiceClient, path: string): Promise<string> {
  const request = apiClient.GET('/api/audio/uploaded/url', { params: { query: { path } } });
  const address = await request.then(
    ({ data }) => data,
    () => null,
  );
  if (!address?.trim()) throw new Error('Could not resolve uploaded audio');
  return address;
}

const streamAnswer = onFirstUse(() => z.object({ audioUrl: z.url(), expiresAt: z.number().positive() }));

/** The address at which the service passes on an episode's audio. Null if it doesn't. */
export async function fetchEpisodeStreamProxyUrl(apiClient: ServiceClient, episodeId: string): Promise<string | null> {
  if (!episodeId.trim()) return null;
  try {
    const { data } = await apiClient.POST('/api/audio/stream-url', { body: { episodeId } });
    return streamAnswer.parse(data).audioUrl.trim() || null;
  } catch (error) {
    noteFailure('episode: find its audio', error);
    return null;
  }
}

/** An online episode with its playable address. Other items are returned unchanged. */
export async function resolveEpisodePlaybackItem(apiClient: ServiceClient, item: PlaybackItem): Promise<PlaybackItem> {
  if (!isOnlineEpisode(item) || !item.episodeId) return item;
  const { linkType, uri: link } = item;
  const uri = await resolveEpisodeAudioUrl(apiClient, { link, linkType });
  const upgradedFromHttp = (isInsecureHttpUrl(link) && uri !== link) || item.upgradedFromHttp;
  if (uri === link && upgradedFromHttp === item.upgradedFromHttp) return item;
  return { ...item, uri, ...(upgradedFromHttp ? { upgradedFromHttp } : {}) };
}
