import { QueryObserver } from '@tanstack/react-query';
import { until } from '../../../test/until';

let mockReport: (isConnected: boolean) => void;
jest.mock('@/platform/networkState', () => ({
  getIsConnected: async () => false,
  subscribeNetworkState: (listener: typeof mockReport) => {
    mockReport = listener;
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
