import { useCallback, useMemo, useState } from 'react';
import { hashKey, onlineManager, useInfiniteQuery, useQueryClient, type InfiniteData } from '@tanstack/react-query';
import { apiClient } from './apiClient';
import type { CursorOption, PagedPath, PageOf, PagedRequest, RowOf } from './pagedPaths';
import { queryClient } from './queryClient';

export type PagesOptions<Row> = {
  /**
   * Gives the key of a row. A row that comes on two pages shows once; rows without a key are left out. Later changes of
   * this option are ignored.
   */
  getKey: (row: Row) => string | number | null | undefined;
  pageSize?: number;
  enabled?: boolean;
  staleTime?: number;
  gcTime?: number;
  refetchInterval?: number | false;
};

/** The loaded pages of a list. `PagedList` shows them. */
export type Pages<Row, Page = unknown> = {
  rows: Row[];
  /** How many pages were read. A page may bring no new rows. */
  pageCount: number;
  /** Some replies hold more than rows, such as the number of all hits. */
  firstPage: Page | undefined;
  isPending: boolean;
  isError: boolean;
  hasMore: boolean;
  isLoadingMore: boolean;
  loadMore: () => void;
  refetch: () => Promise<unknown>;
  /** For a list that stays on the screen: reads it again if it was read some time ago. */
  refetchIfOld: () => void;
  /**
   * Takes a row away once the service has taken it out of this list. If the list couldn't be read again, the row would
   * return. Stays the same function for the same list.
   */
  drop: (key: string | number) => void;
};

/** `rowCount` also counts the rows that can't be read: a list ends with a page that isn't full. */
type ReadPage<Page> = { page: Page; rowCount: number };

const readPage = apiClient.GET as (path: string, init: object) => Promise<{ data: unknown; rowCount: number }>;

/** Reads a list page by page: `usePages('/api/user/clips', { query: { episodeTitle: null } }, { getKey: (clip) => clip.id })`. */
export function usePages<Path extends PagedPath>(
  path: Path,
  params: PagedRequest<Path>,
  { getKey, pageSize = 20, cursor, ...options }: PagesOptions<RowOf<Path>> & CursorOption<Path>,
): Pages<RowOf<Path>, PageOf<Path>> {
  const sizeField = path.startsWith('/api/search/') ? 'hitsPerPage' : 'pageSize';
  // The last part separates pages from a plain read of the same address, whose cached data has another shape.
  const queryKey = ['get', path, { params: { ...params, query: { ...params.query, [sizeField]: pageSize } } }, 'pages'];
  const query = useInfiniteQuery({
    ...options,
    queryKey,
    queryFn: async ({ queryKey: [, , init], pageParam, signal }) => {
      const { params } = init as { params: { query: object } };
      const page = { [cursor ? 'cursor' : 'page']: pageParam };
      const query = { ...params.query, ...page };
      const { data, rowCount } = await readPage(path, { params: { ...params, query }, signal });
      return { page: data, rowCount } as ReadPage<PageOf<Path>>;
    },
    initialPageParam: (cursor ? cursor.first : 0) as unknown,
    getNextPageParam: (lastPage, _, lastParam) => {
      if (lastPage.rowCount !== pageSize) return undefined;
      if (!cursor) return Number(lastParam) + 1;
      const lastRow = getRows<Path>(lastPage).at(-1);
      return lastRow && cursor.after(lastRow);
    },
  });
  const { data, isPending, hasNextPage, fetchNextPage, refetch } = query;
  // Nobody has asked for a poll. The rows are good enough, and a notice would push them down at each failure.
  const isQuiet = Boolean(options.refetchInterval) && data !== undefined && !query.isFetchNextPageError;
  const isError = query.isError && !isQuiet;

  const [getRowKey] = useState(() => getKey);
  const rows = useMemo(() => dropRepeats(data?.pages.flatMap(getRows<Path>) ?? [], getRowKey), [data, getRowKey]);

  const [isLoadingMore, setLoadingMore] = useState(false);
  const pageCount = data?.pages.length ?? 0;
  const loadMore = useCallback(() => {
    // If a refresh runs, only wait for it. Cancelling it would leave old rows on the screen.
    const loadNext = () => fetchNextPage({ cancelRefetch: false });
    const stop = () => setLoadingMore(false);
    setLoadingMore(true);
    loadNext()
      .then(({ isError, data }) => (!isError && data?.pages.length === pageCount ? loadNext() : undefined))
      .then(stop, stop);
  }, [fetchNextPage, pageCount]);

  const client = useQueryClient();
  const refetchIfOld = () => {
    if (!onlineManager.isOnline()) return;
    const old = { exact: true, queryKey, stale: true, type: 'active' } as const;
    const shown = client.getQueryCache().find(old);
    const hadFailed = isError;
    void client.refetchQueries(old, { cancelRefetch: false }).then(() => {
      // The listener has not asked for it. The rows are good enough, and a notice would push them down.
      if (hadFailed || shown?.state.status !== 'error' || shown.state.data === undefined) return;
      shown.setState({ error: null, status: 'success' });
    });
  };

  const queryHash = hashKey(queryKey);
  const drop = useCallback(
    (key: string | number) => {
      client.setQueriesData<CachedPages<Path>>(
        { predicate: (read) => read.queryHash === queryHash },
        (data) => data && withoutRows<Path>(data, (row) => getRowKey(row) === key),
      );
    },
    [client, getRowKey, queryHash],
  );

  return {
    rows,
    pageCount,
    firstPage: data?.pages[0]?.page,
    isPending,
    isError,
    hasMore: hasNextPage,
    isLoadingMore,
    loadMore,
    refetch,
    refetchIfOld,
    drop,
  };
}

type CachedPages<Path extends PagedPath> = InfiniteData<ReadPage<PageOf<Path>>>;

const getRows = <Path extends PagedPath>({ page }: ReadPage<PageOf<Path>>): RowOf<Path>[] =>
  Array.isArray(page) ? page : (page as { result: RowOf<Path>[] }).result;

function withoutRows<Path extends PagedPath>(
  data: CachedPages<Path>,
  isGone: (row: RowOf<Path>) => boolean,
): CachedPages<Path> {
  const clean = ({ page, rowCount }: ReadPage<PageOf<Path>>) => {
    const rows = getRows<Path>({ page, rowCount }).filter((row) => !isGone(row));
    return { page: Array.isArray(page) ? rows : { ...(page as object), result: rows }, rowCount };
  };
  return { ...data, pages: data.pages.map(clean) as typeof data.pages };
}

/** Takes rows out of all cached lists of an address at once, after what they stand for was deleted. */
export function dropRows<Path extends PagedPath>(path: Path, isGone: (row: RowOf<Path>) => boolean): void {
  queryClient.setQueriesData<CachedPages<Path>>(
    { queryKey: ['get', path], predicate: ({ queryKey }) => queryKey.at(-1) === 'pages' },
    (data) => data && withoutRows<Path>(data, isGone),
  );
}

function dropRepeats<Row>(rows: Row[], getKey: PagesOptions<Row>['getKey']): Row[] {
  const seen = new Set<string | number>();
  return rows.filter((row) => {
    const key = row == null ? null : getKey(row);
    if (key == null || seen.has(key)) return false;
    seen.add(key);
    return true;
  });
}
