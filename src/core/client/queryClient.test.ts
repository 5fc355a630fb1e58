import { QueryObserver } from '@tanstack/react-query';
import { until } from '../../../test/until';

/**
 * The `mock` prefix matters: Jest lifts `jest.mock` above the imports and lets its factory use
 * outer variables named this way.
 */
let mockReport: (isConnected: boolean) => void;
jest.mock('@/platform/networkState', () => ({
  // Starts offline. The online manager assumes a connection, so without this `mockReport(true)`
  // would be no change and cause no second read.
  getIsConnected: async () => false,
  subscribeNetworkState: (listener: typeof mockReport) => {
    mockReport = listener;
    return () => {};
  },
}));

let mockAppState: (state: string) => void;
jest.mock('@/platform/appState', () => ({
  getAppState: () => 'active',
  subscribeAppState: (listener: typeof mockAppState) => {
    mockAppState = listener;
    return () => {};
  },
}));

test('what failed at a start without network is read again when there is one', async () => {
  const { queryClient } = await import('./queryClient');
  queryClient.mount();
  const read = jest.fn().mockRejectedValueOnce(new Error('No network')).mockResolvedValue('episodes');
  const home = new QueryObserver(queryClient, { queryKey: ['home'], queryFn: read, retry: false });
  const leave = home.subscribe(() => {});
  await until(() => home.getCurrentResult().isError);
  mockReport(true);
  await until(() => home.getCurrentResult().data === 'episodes');
  leave();
  queryClient.unmount();
  queryClient.clear();
});

test('after the phone’s clock was set back, an earlier reply is no longer fresh', async () => {
  const { bindQueryFocusManager, queryClient } = await import('./queryClient');
  const unbind = bindQueryFocusManager();
  const tomorrow = Date.now() + 24 * 60 * 60_000;
  queryClient.setQueryData(['home'], 'old', { updatedAt: tomorrow });
  queryClient.setQueryData(['clips'], 'new');
  mockAppState('active');
  const read = (queryKey: string[]) => queryClient.fetchQuery({ queryKey, queryFn: () => 'read again' });
  // 'home' is dated 24 hours ahead, so it is invalidated and read again; 'clips' is not later than
  // now and stays.
  expect(await Promise.all([read(['home']), read(['clips'])])).toEqual(['read again', 'new']);
  unbind();
  queryClient.clear();
});
