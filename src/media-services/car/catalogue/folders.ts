/*
 * Reads one page of a folder in the car's tree. loadCarFolder takes the page number out of the id,
 * requires a signed-in listener and adds the link to the next page, while readFolder chooses where
 * the nodes come from. Lists that are already at hand are cut with cutPage, and service lists are
 * asked for by page number. Both report back through `hasMore`, so a new kind of folder doesn't
 * have to build its own link.
 */
import type { UserList } from '@/core/client/records/lists';
import type { PodcastRecord } from '@/core/client/records/podcasts';
import { CarCatalogError } from '../carFailure';
import { folderNode, type CarMediaNode } from './CarMediaNode';
import {
  carPage,
  parseCarMediaId,
  RECENT_CLIPS,
  toListMediaId,
  toPodcastMediaId,
  type CarClipSource,
  type CarMediaId,
} from './carMediaId';
import type { CatalogueContext } from './catalogueContext';
import { loadCarClipIds, loadClipNodes } from './clipNodes';
import { downloadNode, getCarDownloads } from './downloadNodes';
import { podcastEpisodeNodes, queueNodes, savedEpisodeNodes } from './episodeNodes';
import { loadCarHome } from './home';
import { loadForYou, loadPopular, loadUpdates } from './serviceEpisodes';
import { unwrapCarApi } from './unwrapCarApi';

/**
 * Requests and isFull must use the same number. If they differed, a full page would go unnoticed
 * and the folder would end early.
 */
const CAR_FOLDER_PAGE_SIZE = 50;
const CAR_POPULAR_PAGE_SIZE = 100;

/**
 * Checking a destructured `userId` doesn't narrow the context's own type, so loadCarFolder spreads
 * the checked value back in to get this one.
 */
type SignedIn = CatalogueContext & { userId: string };
type Folder = { nodes: CarMediaNode[]; hasMore?: boolean };

/** One page of a folder. If there are more, the last node is the folder with the next page. */
export async function loadCarFolder(id: string, context: CatalogueContext): Promise<CarMediaNode[]> {
  const { id: folderId, page } = carPage(id);
  const { userId } = context;
  if (userId === null) throw new CarCatalogError('sign-in');
  const { hasMore, nodes } = await readFolder(parseCarMediaId(folderId), page, { ...context, userId });
  if (!hasMore) return nodes;
  // The link's id carries the page number after `|page=`, and carPage reads it back when that
  // folder is opened. A full first page of `starred` ends with `starred|page=1`.
  const next = carPage(id, 1);
  return [...nodes, folderNode(`${next.id}|page=${next.page}`, context.t('car.more'))];
}

async function readFolder(id: CarMediaId, page: number, context: SignedIn): Promise<Folder> {
  if (id.type === 'podcast') return loadPodcast(id.id, page, context);
  if (id.type === 'list') return loadList(id, page, context);
  // An episode or a clip has a type of its own but no children, so it can't be opened as a folder.
  if (id.type !== 'folder') throw new CarCatalogError('unavailable');

  const { apiClient, downloads, queue, t } = context;
  switch (id.id) {
    case 'root':
      return { nodes: [folderNode('listen', t('car.home')), folderNode('library', t('tabs.library'))] };
    case 'listen':
      return { nodes: await loadCarHome(context) };
    case 'library':
      return { nodes: getLibrary(t) };
    case 'queue':
      // Entries that a car can't play are dropped before the cut, here and for the downloads, so a
      // page isn't shortened by them.
      return cutPage(queueNodes(queue, t), page);
    case 'downloads': {
      const { hasMore, nodes } = cutPage(getCarDownloads(downloads), page);
      return { nodes: nodes.map((download) => downloadNode(download, context)), hasMore };
    }
    case 'popular':
      // Popular is a single page of at most 100 rows. A full reply would report more, but the page
      // is fixed at 0, so a link would only show the same episodes again. That is why `hasMore` is
      // overridden.
      return { ...(await loadPopular(context, { page: 0, pageSize: CAR_POPULAR_PAGE_SIZE })), hasMore: false };
    case 'foryou':
      return loadForYou(context);
    case 'updates':
      return loadUpdates(context, { page, pageSize: CAR_FOLDER_PAGE_SIZE });
    case 'starred': {
      const query = { type: 'Starred' as const, hidden: false, ...namedPage(page) };
      const { data: rows, rowCount } = await unwrapCarApi(
        apiClient.GET('/api/user/episodes/inf', { params: { query } }),
      );
      // The row count decides, not the node count: 50 rows may give 47 nodes, and there can still
      // be another page.
      return { nodes: savedEpisodeNodes(rows, context), hasMore: isFull(rowCount) };
    }
    case 'podcasts': {
      const query = { type: 'All' as const, sort: 'Update' as const, ...namedPage(page) };
      const { data: rows, rowCount } = await unwrapCarApi(
        apiClient.GET('/api/user/podcasts/inf', { params: { query } }),
      );
      return { nodes: rows.map(({ PodId, Podcast }) => podcastNode(PodId, Podcast)), hasMore: isFull(rowCount) };
    }
    case 'episode-lists':
      return loadLists('Episodes', page, context);
    case 'podcast-lists':
      return loadLists('Podcasts', page, context);
    case 'clip-lists':
      return loadLists('Clips', page, context);
    case 'recent':
      return loadClips(RECENT_CLIPS, page, context);
    default:
      throw new CarCatalogError('unavailable');
  }
}

/**
 * Each id here needs its own case in readFolder. loadCarItem also searches these nodes by id, so a
 * folder missing here wouldn't be found that way.
 */
const getLibrary = (t: CatalogueContext['t']): CarMediaNode[] => [
  folderNode('updates', t('library.episodeTabs.Updates'), 'updates'),
  folderNode('starred', t('car.starred'), 'star'),
  folderNode('podcasts', t('car.podcasts'), 'podcasts'),
  folderNode('episode-lists', t('car.episodeLists'), 'list'),
  folderNode('podcast-lists', t('car.podcastLists'), 'stack'),
  folderNode('downloads', t('car.downloads'), 'download'),
  folderNode('recent', t('car.recentClips'), 'clock'),
  folderNode('clip-lists', t('car.clipLists'), 'list'),
];

/**
 * An empty `LargeImg` becomes undefined, so the node has no artwork rather than an empty address.
 */
const podcastNode = (id: string, { LargeImg, Name }: PodcastRecord): CarMediaNode => ({
  ...folderNode(toPodcastMediaId(id), Name),
  artwork: LargeImg || undefined,
});

async function loadPodcast(podId: string, page: number, context: SignedIn): Promise<Folder> {
  const query = { type: 'All' as const, sort: 'Newest' as const, ...namedPage(page) };
  const path = '/api/no-auth/podcasts/{podId}/episodes/inf';
  const { data: rows, rowCount } = await unwrapCarApi(
    context.apiClient.GET(path, { params: { path: { podId }, query } }),
  );
  return { nodes: podcastEpisodeNodes(rows, context), hasMore: isFull(rowCount) };
}

async function loadLists(type: UserList['Type'], page: number, { apiClient }: SignedIn): Promise<Folder> {
  const query = { type, ...namedPage(page) };
  const { data: lists, rowCount } = await unwrapCarApi(apiClient.GET('/api/user/lists/inf', { params: { query } }));
  return { nodes: lists.map((list) => folderNode(toListMediaId(list), list.Name, 'list')), hasMore: isFull(rowCount) };
}

async function loadList(
  { id, of }: Extract<CarMediaId, { type: 'list' }>,
  page: number,
  context: SignedIn,
): Promise<Folder> {
  // Clips are read by source, not from the list's own path, so their ids keep the list as the
  // source they came from.
  if (of === 'Clips') return loadClips({ sourceType: 'list', sourceId: id }, page, context);
  const { apiClient } = context;
  const params = { path: { id }, query: namedPage(page) };
  if (of === 'Podcasts') {
    const { data: rows, rowCount } = await unwrapCarApi(apiClient.GET('/api/user/lists/{id}/podcasts/inf', { params }));
    return { nodes: rows.map(({ Podcast, PodcastId }) => podcastNode(PodcastId, Podcast)), hasMore: isFull(rowCount) };
  }
  const { data: rows, rowCount } = await unwrapCarApi(apiClient.GET('/api/user/lists/{id}/episodes/inf', { params }));
  return { nodes: savedEpisodeNodes(rows, context), hasMore: isFull(rowCount) };
}

async function loadClips(source: CarClipSource, page: number, context: SignedIn): Promise<Folder> {
  // All ids come in one reply, but details are asked for one page of them at a time. `hasMore`
  // counts ids, so clips that are dropped for lack of details don't end the folder early.
  const { hasMore, nodes: clipIds } = cutPage(await loadCarClipIds(context, source), page);
  return { nodes: await loadClipNodes(context, source, clipIds), hasMore };
}

const namedPage = (page: number) => ({ name: null, page, pageSize: CAR_FOLDER_PAGE_SIZE });
/** A full page: the service may have another. */
const isFull = (rowCount: number): boolean => rowCount === CAR_FOLDER_PAGE_SIZE;

function cutPage<Entry>(entries: Entry[], page: number): { nodes: Entry[]; hasMore: boolean } {
  // With 120 entries, page 1 is slice(50, 100) and has more, as 120 > 100. Page 2 is slice(100,
  // 150), gives the last 20 and has no more. A page past the end is empty.
  const end = (page + 1) * CAR_FOLDER_PAGE_SIZE;
  return { nodes: entries.slice(end - CAR_FOLDER_PAGE_SIZE, end), hasMore: entries.length > end };
}
