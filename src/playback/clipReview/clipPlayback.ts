import { answerWithin } from '@/core/answerWithin';
import type { ClipPlaybackRequest } from '@/core/client/paths/clips';
import type { ClipPlaybackContext, ClipPlaybackItem, ClipPlaybackMetadata } from '@/core/client/records/clips';
import { refusedAs, RefusalError } from '@/core/client/refusal';
import { isRefusedByCar } from '../carAudio';
import type { PlaybackItem } from '../playbackItem';
import { ANSWER_LIMIT_MS } from '../player/choices';
import type { PlayerHost } from '../player/PlayerHost';

/** The service has answered that the clip can't be played now. */
export class ClipUnavailableError extends Error {
  override name = 'ClipUnavailableError';
}

/** The review has no clip that can be played. */
export class ClipReviewStartError extends Error {
  override name = 'ClipReviewStartError';
}

type ServiceHost = Pick<PlayerHost, 'apiClient' | 'clock'>;

/** Which clips make up a review, in which order, and where it begins. */
export async function readClipPlaybackContext(
  { apiClient, clock }: ServiceHost,
  { audioOnly, selectedClipId, sourceId, sourceType }: ClipPlaybackRequest,
): Promise<ClipPlaybackContext> {
  const body = {
    sourceId,
    sourceType,
    ...(selectedClipId === undefined ? {} : { selectedClipId }),
    ...(audioOnly === undefined ? {} : { audioOnly }),
  };
  try {
    const read = (signal: AbortSignal) => apiClient.POST('/api/user/clip-playback/context', { body, signal });
    return (await answerWithin(clock, ANSWER_LIMIT_MS, read)).data;
  } catch (error) {
    if (!(error instanceof RefusalError)) return refusedAs('Could not start clip review')(error);
    throw new ClipReviewStartError(error.text ?? error.code ?? 'No Clips are ready to play');
  }
}

function toClipPlaybackItem(clip: ClipPlaybackItem): PlaybackItem {
  return {
    id: `clip-${clip.id}`,
    owner: 'clip',
    clipId: clip.id,
    uri: clip.mediaUrl,
    title: clip.title,
    subtitle: clip.podcastName,
    artworkUrl: clip.cover || null,
    episodeId: clip.episodeId,
    episodeSeq: clip.episodeSeq,
    mediaType: clip.mediaType,
    duration: null,
    initialTime: 0,
    linkType: null,
    offline: false,
  };
}

export async function resolveClipPlaybackItem(
  { apiClient, car, clock }: ServiceHost & Pick<PlayerHost, 'car'>,
  id: number,
): Promise<PlaybackItem> {
  const item = toClipPlaybackItem(await readClip({ apiClient, clock }, id));
  if (isRefusedByCar({ car }, item)) throw new ClipUnavailableError('This Clip is not audio');
  return item;
}

async function readClip({ apiClient, clock }: ServiceHost, id: number): Promise<ClipPlaybackItem> {
  const params = { path: { id } };
  try {
    const read = (signal: AbortSignal) => apiClient.GET('/api/user/clip-playback/{id}', { params, signal });
    return (await answerWithin(clock, ANSWER_LIMIT_MS, read)).data;
  } catch (error) {
    if (!(error instanceof RefusalError)) return refusedAs('Could not load this Clip')(error);
    throw new ClipUnavailableError(error.text ?? 'This Clip is not ready to play');
  }
}

const MAX_IDS_OF_REQUEST = 100;

/** Titles and covers of a review's clips, in its order. */
export async function loadClipPlaybackMetadata(
  { apiClient }: Pick<PlayerHost, 'apiClient'>,
  clipIds: number[],
): Promise<ClipPlaybackMetadata[]> {
  const entries: ClipPlaybackMetadata[] = [];
  for (let start = 0; start < clipIds.length; start += MAX_IDS_OF_REQUEST) {
    const body = { clipIds: clipIds.slice(start, start + MAX_IDS_OF_REQUEST) };
    const { data } = await apiClient
      .POST('/api/user/clip-playback/metadata', { body })
      .catch(refusedAs('Could not load clip review details'));
    entries.push(...data);
  }
  return entries;
}
