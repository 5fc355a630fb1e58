import type { Page } from '@/core/client/call';
import type { NodePage } from './CarMediaNode';
import type { CatalogueContext } from './catalogueContext';
import { cardNodes, updateNodes } from './episodeNodes';
import { unwrapCarApi } from './unwrapCarApi';

type Context = Pick<CatalogueContext, 'apiClient' | 'locale' | 't'>;

/** A full page: there may be another. */
const hasNextPage = (rows: unknown[], { pageSize }: Page): boolean => rows.length === pageSize;

/** New episodes of the podcasts that the listener follows. */
export async function loadUpdates(context: Context, page: Page): Promise<NodePage> {
  const query = { options: { filter: 'All' as const }, ...page };
  const rows = await unwrapCarApi(context.apiClient.GET('/api/user/episodes/followed', { params: { query } }));
  return { nodes: updateNodes(rows, context), hasMore: hasNextPage(rows, page) };
}

export async function loadPopular(context: Context, page: Page): Promise<NodePage> {
  const rows = await unwrapCarApi(context.apiClient.GET('/api/trending/episodes', { params: { query: page } }));
  const episodes = rows.map(({ Episode }) => Episode);
  return { nodes: cardNodes(episodes, context), hasMore: hasNextPage(rows, page) };
}

/** All episodes that the service suggests to this listener. */
export async function loadForYou(context: Context): Promise<NodePage> {
  const rows = await unwrapCarApi(context.apiClient.GET('/api/user/episodes/foryou'));
  return { nodes: cardNodes(rows, context), hasMore: false };
}
