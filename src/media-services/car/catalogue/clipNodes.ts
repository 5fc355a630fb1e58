/*
 * Turns a clip source into nodes in two steps, ids first and details second, so that a caller can
 * cut the ids to one page before it asks for details. The source goes into each node's id, which
 * lets a single clip be loaded again from that id alone.
 */
import type { ClipPlaybackMetadata } from '@/core/client/records/clips';
import { RefusalError } from '@/core/client/refusal';
import { CarCatalogError } from '../carFailure';
import { playableNode, type CarMediaNode } from './CarMediaNode';
import { toClipMediaId, type CarClipSource } from './carMediaId';
import type { CatalogueContext } from './catalogueContext';
import { unwrapCarApi } from './unwrapCarApi';

type Service = Pick<CatalogueContext, 'apiClient'>;

/** The clips of a source that a car can play, in its order. */
export async function loadCarClipIds({ apiClient }: Service, source: CarClipSource): Promise<number[]> {
  const body = { ...source, audioOnly: true };
  try {
    return (await unwrapCarApi(apiClient.POST('/api/user/clip-playback/context', { body }))).data.clipIds;
  } catch (error) {
    // unwrapCarApi has wrapped the refusal, so its code is found on the cause. A source without
    // playable clips is an empty folder, not a failure.
    const reason = error instanceof CarCatalogError ? error.cause : null;
    if (reason instanceof RefusalError && reason.code === 'no-playable-clips') return [];
    throw error;
  }
}

/** In the order of the ids. Clips that the service no longer has are left out. */
export async function loadClipNodes(
  { apiClient }: Service,
  source: CarClipSource,
  clipIds: number[],
): Promise<CarMediaNode[]> {
  if (clipIds.length === 0) return [];
  const { data: details } = await unwrapCarApi(
    apiClient.POST('/api/user/clip-playback/metadata', { body: { clipIds } }),
  );
  // The order of the reply isn't relied on: for ids [7, 3, 9] and details of 9 and 7, the nodes
  // are 7, then 9.
  const byId = new Map(details.map((clip) => [clip.id, clip]));
  return clipIds.flatMap((id) => {
    const clip = byId.get(id);
    return clip ? [clipNode(source, clip)] : [];
  });
}

const clipNode = (source: CarClipSource, { cover, id, podcastName, title }: ClipPlaybackMetadata): CarMediaNode =>
  playableNode(toClipMediaId(source, id), { title, subtitle: [podcastName], artwork: cover });
