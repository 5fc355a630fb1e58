/*
 * Checks the hook that joins pages into one list: paging by number or cursor, refreshing, and
 * dropping rows. The hook runs with a real query client, and only the GET of `apiClient` is
 * replaced. `servePages` sends its pages through the real `readReply`, so they have to be readable
 * as replies of the path that is asked.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { QueryClientProvider } from '@tanstack/react-query';
import type { PropsWithChildren } from 'react';
import { apiClient } from './apiClient';
import { createQueryClient } from './createQueryClient';
import { getQueryKey } from './queryKeys';
import { readReply } from './readReply';
import { usePages } from './usePages';

// Jest lifts this above the imports, so the hook gets the mocked client as well.
jest.mock('./apiClient', () => ({ apiClient: { GET: jest.fn() } }));

const client = createQueryClient();
const wrapper = ({ children }: PropsWithChildren) => (
  <QueryClientProvider client={client}>{children}</QueryClientProvider>
);
// The tests share one client and mostly the same key. Rows left in the cache would show up in the
// next test.
afterEach(() => client.clear());

/** Answers with one page after another, and gives the queries that it was asked. */
function servePages(...pages: unknown[]) {
  // Grows with each request, and its length also picks the page to answer with. A refresh
  // therefore takes the next page in the row, not the first one again.
  const asked: object[] = [];
  jest.mocked(apiClient.GET as jest.Mock).mockImplementation((path, { params }) => {
    asked.push(params.query);
    return Promise.resolve(readReply('get', path, pages[asked.length - 1]));
  });
  return asked;
}
const clips = (...ids: number[]) => ids.map((id) => ({ id }));

test('numbered pages form one list, without rows that came twice', async () => {
  // Row 3 comes twice, as happens when a new row pushes the others down between two requests. 3 +
  // 3 rows make 5, and the empty third page adds none but ends the list.
  const asked = servePages(clips(5, 4, 3), clips(3, 2, 1), clips());
  const { result } = renderHook(
    () => usePages('/api/user/clips', { query: { episodeTitle: null } }, { getKey: ({ id }) => id, pageSize: 3 }),
    { wrapper },
  );
  await waitFor(() => expect(result.current.hasMore).toBe(true));
  // One round for each further page: 5 rows after the second, still 5 after the third.
  for (const count of [5, 5]) {
    act(() => result.current.loadMore());
    await waitFor(() => expect(result.current.isLoadingMore).toBe(false));
    expect(result.current.rows).toHaveLength(count);
  }
  expect(result.current.hasMore).toBe(false);
  expect(asked).toEqual([0, 1, 2].map((page) => ({ episodeTitle: null, page, pageSize: 3 })));
});

test('a list with a cursor goes on after its last row', async () => {
  const tasks = [9, 8].map((id) => ({ id, kind: 'clip', target: 'notion' }));
  // A full page of 2 leaves `hasMore` true. The null after it counts as an empty page.
  const asked = servePages(tasks, null);
  const { result } = renderHook(
    () =>
      usePages(
        '/api/user/episode-export-tasks',
        { query: { filter: 'active' } },
        { cursor: { first: undefined, after: ({ id }) => id }, getKey: ({ id }) => id, pageSize: 2 },
      ),
    { wrapper },
  );
  await waitFor(() => expect(result.current.hasMore).toBe(true));
  act(() => result.current.loadMore());
  await waitFor(() => expect(result.current.hasMore).toBe(false));
  expect(result.current.rows).toHaveLength(2);
  // The check with `in` tells a cursor that is undefined from one that is absent, which would give
  // false. The second request goes on after id 8, the last row of the first page.
  expect(asked.map((query) => 'cursor' in query && query.cursor)).toEqual([undefined, 8]);
});

test('the next page waits for a running refresh, and the refreshed rows stay', async () => {
  // In the order of the requests: the first page, the same page refreshed with two new rows on
  // top, then the second page.
  servePages(clips(2, 1), clips(4, 3), clips(2, 1));
  const { result } = renderHook(
    () => usePages('/api/user/clips', { query: { episodeTitle: null } }, { getKey: ({ id }) => id, pageSize: 2 }),
    { wrapper },
  );
  await waitFor(() => expect(result.current.hasMore).toBe(true));
  // Starts the refresh without waiting for it, so `loadMore` comes while it runs.
  act(() => {
    void client.invalidateQueries({ queryKey: getQueryKey('/api/user/clips') });
  });
  act(() => result.current.loadMore());
  // The new rows come first and the old ones follow from the second page. Had the refresh been
  // lost, 4 and 3 would not be on top.
  await waitFor(() => expect(result.current.rows.map(({ id }) => id)).toEqual([4, 3, 2, 1]));
});

test('a list that comes back into sight is read again only if it is old', async () => {
  const asked = servePages(clips(1), clips(2, 1));
  const { result } = renderHook(
    () => usePages('/api/user/clips', { query: { episodeTitle: null } }, { getKey: ({ id }) => id }),
    { wrapper },
  );
  await waitFor(() => expect(result.current.rows).toHaveLength(1));
  // The list was read a moment ago, so this must not send a request.
  act(() => result.current.refetchIfOld());
  expect(asked).toHaveLength(1);

  // Marks the list as old without reading it, which leaves that to `refetchIfOld`.
  await act(() => client.invalidateQueries({ queryKey: getQueryKey('/api/user/clips'), refetchType: 'none' }));
  act(() => result.current.refetchIfOld());
  await waitFor(() => expect(result.current.rows).toHaveLength(2));
});

test('a list that can’t be read again by itself stays as it is', async () => {
  servePages(clips(1));
  // Collects the error state of every render, so an error that shows just for a moment is noticed
  // too.
  const states: boolean[] = [];
  const { result } = renderHook(
    () => {
      const pages = usePages('/api/user/clips', { query: { episodeTitle: null } }, { getKey: ({ id }) => id });
      states.push(pages.isError);
      return pages;
    },
    { wrapper },
  );
  await waitFor(() => expect(result.current.rows).toHaveLength(1));
  await act(() => client.invalidateQueries({ queryKey: getQueryKey('/api/user/clips'), refetchType: 'none' }));

  // Counts the requests: a failure with status 400 is expected to be tried once, not repeated.
  const refuse = jest.fn(() => Promise.reject(Object.assign(new Error('No'), { status: 400 })));
  jest.mocked(apiClient.GET as jest.Mock).mockImplementation(refuse);
  act(() => result.current.refetchIfOld());
  await waitFor(() => expect(client.isFetching()).toBe(0));
  // One request went out, the row is still there, and no render showed an error.
  expect([refuse.mock.calls.length, result.current.rows.length, states.includes(true)]).toEqual([1, 1, false]);

  // A refresh that is asked for outright does report its failure, unlike the one before.
  act(() => void result.current.refetch());
  await waitFor(() => expect(result.current.isError).toBe(true));
});

test('a row that has left the list stays away, also if the list can’t be read again', async () => {
  servePages(clips(3, 2, 1));
  const { result } = renderHook(
    () => usePages('/api/user/clips', { query: { episodeTitle: null } }, { getKey: ({ id }) => id }),
    { wrapper },
  );
  await waitFor(() => expect(result.current.rows).toHaveLength(3));
  // Set before the row is dropped, so no fresh page can account for its absence.
  jest.mocked(apiClient.GET as jest.Mock).mockRejectedValue(Object.assign(new Error('No'), { status: 400 }));
  act(() => result.current.drop(2));
  act(() => void result.current.refetch());
  await waitFor(() => expect(result.current.isError).toBe(true));
  // The failed read must not bring back row 2 from the rows that were cached before.
  expect(result.current.rows.map(({ id }) => id)).toEqual([3, 1]);
});
