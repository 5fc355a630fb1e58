/*
 * Answers the car when it asks for the children of a folder or for one node by its id. Children
 * are read through loadCarFolder and cut to the size the car wants, while a single node is rebuilt
 * from what its id names. Both ways check for a signed-in listener before they read anything. A
 * node that can't be found ends as a CarCatalogError, not as an empty result.
 */
import { isCarAudioItem } from '@/playback/carAudio';
import { createEpisodePlaybackItem } from '@/playback/episodeItem';
import { getEpisodePlace } from '@/playback/places/episodePlace';
import type { PlaybackItem } from '@/playback/playbackItem';
import { normalizeArtworkUrl } from '@/core/links/artworkUrl';
import { CarCatalogError } from '../carFailure';
import { folderNode, type CarMediaNode } from './CarMediaNode';
import { parseCarMediaId } from './carMediaId';
import type { CatalogueContext } from './catalogueContext';
import { loadClipNodes } from './clipNodes';
import { episodeNodes } from './episodeNodes';
import { loadCarFolder } from './folders';
import { resumeNode } from './home';
import { unwrapCarApi } from './unwrapCarApi';

const CAR_PAGE_SIZE = 200;

/** One page of a folder as the car asks for it: a part of the folder's own page. */
export async function loadCarChildren(
  id: string,
  page: number,
  context: CatalogueContext,
  pageSize = CAR_PAGE_SIZE,
): Promise<CarMediaNode[]> {
  // The car's pages lie within one page of the folder and count from 0. With 200 a page, page 1 is
  // slice(200, 400), which is empty for a folder page of 50 nodes and its link to the next.
  const nodes = await loadCarFolder(id, context);
  return nodes.slice(page * pageSize, (page + 1) * pageSize).map((node) => ({
    ...node,
    artwork: normalizeArtworkUrl(node.artwork) ?? node.artwork,
    fallbackArtwork: normalizeArtworkUrl(node.fallbackArtwork) ?? node.fallbackArtwork,
  }));
}

/** One node by its id. */
export async function loadCarItem(id: string, context: CatalogueContext): Promise<CarMediaNode> {
  const node = await findItem(id, context);
  if (!node) throw new CarCatalogError('unavailable');
  return node;
}

async function findItem(id: string, context: CatalogueContext): Promise<CarMediaNode | undefined> {
  const { current, t, userId } = context;
  if (userId === null) throw new CarCatalogError('sign-in');
  const named = parseCarMediaId(id);
  if (named.type === 'episode') return episodeNodes(await loadCarEpisode(named.id, context), t)[0];
  if (named.type === 'clip') return (await loadClipNodes(context, named.source, [named.id]))[0];
  // These ids appear on Home but in neither of the two fixed folders below, so their nodes are
  // built here without loading Home.
  switch (id) {
    case 'resume':
      return current && isCarAudioItem(current) ? resumeNode(current) : undefined;
    case 'queue':
      return folderNode(id, t('car.queue'));
    case 'popular':
      return folderNode(id, t('car.popular'));
    case 'foryou':
      return folderNode(id, t('homeSections.foryou.title'));
  }
  // Both folders are built without a call to the service, so searching them costs no request.
  const fixed = await Promise.all([loadCarFolder('root', context), loadCarFolder('library', context)]);
  return fixed.flat().find((node) => node.id === id);
}

/** An online episode, ready to be played in a car. */
export async function loadCarEpisode(
  episodeId: string,
  { apiClient, t }: Pick<CatalogueContext, 'apiClient' | 't'>,
): Promise<PlaybackItem> {
  // Taken before the call, so that the wait for the reply doesn't make the listener's place look
  // newer than it is.
  const readAt = Date.now();
  const params = { path: { episodeId }, query: { newId: true } };
  const { data } = await unwrapCarApi(apiClient.GET('/api/no-auth/episodes/{episodeId}/detail', { params }));
  const { completed = false, episode, playback } = data;
  const place = playback && { ...playback, completed, readAt };
  const item = createEpisodePlaybackItem(episode, getEpisodePlace(episode.Id, place), t);
  if (!item || !isCarAudioItem(item)) throw new CarCatalogError('unavailable');
  return item;
}
