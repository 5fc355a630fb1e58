/*
 * Loads the episodes that the service offers a listener, for both Home and the folders. The caller
 * chooses the page size, and `hasMore` compares the row count with it rather than the node count,
 * since some rows give no node.
 */
import type { Page } from '@/core/client/call';
import type { NodePage } from './CarMediaNode';
import type { CatalogueContext } from './catalogueContext';
import { cardNodes, updateNodes } from './episodeNodes';
import { unwrapCarApi } from './unwrapCarApi';

type Context = Pick<CatalogueContext, 'apiClient' | 'locale' | 't'>;

/** A full page: there may be another. */
const hasNextPage = (rowCount: number, { pageSize }: Page): boolean => rowCount === pageSize;

/** New episodes of the podcasts that the listener follows. */
export async function loadUpdates(context: Context, page: Page): Promise<NodePage> {
  const query = { options: { filter: 'All' as const }, ...page };
  const { data: rows, rowCount } = await unwrapCarApi(
    context.apiClient.GET('/api/user/episodes/followed', { params: { query } }),
  );
  return { nodes: updateNodes(rows, context), hasMore: hasNextPage(rowCount, page) };
}

/**
 * Each row wraps its episode. cardNodes keeps those without an audio address, which updateNodes
 * would drop.
 */
export async function loadPopular(context: Context, page: Page): Promise<NodePage> {
  const { data: rows, rowCount } = await unwrapCarApi(
    context.apiClient.GET('/api/trending/episodes', { params: { query: page } }),
  );
  const episodes = rows.map(({ Episode }) => Episode);
  return { nodes: cardNodes(episodes, context), hasMore: hasNextPage(rowCount, page) };
}

/** All episodes that the service suggests to this listener. */
export async function loadForYou(context: Context): Promise<NodePage> {
  // The call takes no page, so its reply is the whole list and the folder never gets a link to a
  // next page.
  const { data: rows } = await unwrapCarApi(context.apiClient.GET('/api/user/episodes/foryou'));
  return { nodes: cardNodes(rows, context), hasMore: false };
}
