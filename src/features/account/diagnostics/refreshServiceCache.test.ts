import { QueryClient, QueryObserver } from '@tanstack/react-query';
import { getIsConnected } from '@/platform/networkState';
import { refreshServiceCache } from './refreshServiceCache';

jest.mock('@/platform/networkState', () => ({ getIsConnected: jest.fn(async () => true) }));

/** A cache with a reply that a screen shows, and one that none shows. */
async function openCache() {
  const client = new QueryClient({ defaultOptions: { queries: { gcTime: Infinity, retry: false } } });
  const read = jest.fn(async () => 'reply');
  client.setQueryData(['left'], 'reply');
  const leave = new QueryObserver(client, { queryKey: ['shown'], queryFn: read }).subscribe(() => {});
  await client.refetchQueries();
  read.mockClear();
  return {
    client,
    leave,
    read,
    getKeys: () =>
      client
        .getQueryCache()
        .getAll()
        .map(({ queryKey }) => queryKey[0]),
  };
}

test('what no screen shows is forgotten, the rest is read again', async () => {
  const { client, getKeys, leave, read } = await openCache();
  await refreshServiceCache(client);
  expect([getKeys(), read.mock.calls.length]).toEqual([['shown'], 1]);

  read.mockRejectedValue(new Error('Request failed'));
  await expect(refreshServiceCache(client)).rejects.toThrow('Request failed');
  leave();
});

test('without a network nothing is forgotten', async () => {
  const { client, getKeys, leave } = await openCache();
  jest.mocked(getIsConnected).mockResolvedValueOnce(false);
  await expect(refreshServiceCache(client)).rejects.toThrow();
  expect(getKeys()).toEqual(['left', 'shown']);
  leave();
});
