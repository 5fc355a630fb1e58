/*
 * Takes the notices at the top of Home through one long story, with a mocked account, focus state
 * and export read. Each step changes that shared state, draws again and compares the visible
 * texts, so the steps depend on their order. A changed `start` gives the component a new key,
 * which mounts it anew as a restart of the app would.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { QueryClientProvider } from '@tanstack/react-query';
import { queryClient } from '@/core/client/queryClient';
import { exportAttentionRead } from '@/features/export/exportAttention';
import { renderInApp } from '../../../../test/renderInApp';
import { HomeNotices } from './HomeNotices';

const news = (id: number, tone = 'info') => ({ id, summary: '', title: `News ${id}`, tone });
const mockAccount = { announcement: null as object | null, synced: false, user: { id: 'mira' } };
/**
 * Jest lifts the mock factories above the imports and lets them use outer variables whose names
 * begin with `mock`. The factories read this one at each call, so a new value counts from the next
 * render.
 */
let mockIsFocused = true;
jest.mock('@/core/session/AuthProvider', () => ({ useAuth: () => mockAccount }));
jest.mock('@/core/settings/SettingsProvider', () => ({ useSettings: () => mockAccount }));
// This read never settles, so a count comes from `tellExports` alone.
jest.mock('@/features/export/exportAttention', () => ({
  exportAttentionRead: { queryFn: () => new Promise(() => {}), queryKey: ['exports'] },
}));
jest.mock('expo-router', () => ({ useIsFocused: () => mockIsFocused, useRouter: () => ({}) }));

const home = ({ start = 1, isRefreshing = false } = {}) => (
  <QueryClientProvider client={queryClient}>
    <HomeNotices isRefreshing={isRefreshing} key={start} />
  </QueryClientProvider>
);
const tellExports = (unread: number) => queryClient.setQueryData(exportAttentionRead.queryKey, { unread });
const getTexts = () => screen.queryAllByText(/^News|^\d+ automatic/).map(({ props }) => String(props.children));

beforeEach(() => queryClient.setDefaultOptions({ queries: { gcTime: Infinity } }));
afterEach(() => queryClient.clear());

test('notices come and go while nobody looks, and the next start begins with them', async () => {
  const { rerender } = await renderInApp(home());
  // Losing the focus counts as away after a delay of 500 ms, hence the `waitFor` below.
  mockIsFocused = false;
  Object.assign(mockAccount, { announcement: news(1), synced: true });
  rerender(home());
  await waitFor(() => expect(getTexts()).toEqual(['News 1']));

  // One announcement replaces another at once, because the page doesn't move.
  mockIsFocused = true;
  mockAccount.announcement = news(2);
  rerender(home());
  expect(getTexts()).toEqual(['News 2']);
  // The listener is looking now, so neither the loss of News 2 nor the new count shows until the
  // refresh.
  mockAccount.announcement = null;
  await act(async () => tellExports(3));
  rerender(home());
  expect(getTexts()).toEqual(['News 2']);
  rerender(home({ isRefreshing: true }));
  expect(getTexts()).toEqual([expect.stringMatching(/^3 auto/)]);

  mockAccount.announcement = news(4, 'critical');
  rerender(home());
  expect(getTexts()).toEqual(['News 4', expect.stringMatching(/^3 auto/)]);

  // Nothing is known from the service here, so both texts must come from the notices kept before.
  mockAccount.synced = false;
  queryClient.clear();
  rerender(home({ start: 2 }));
  expect(getTexts()).toEqual(['News 4', expect.stringMatching(/^3 auto/)]);
  fireEvent.press(screen.getByLabelText('Dismiss announcement'));
  await waitFor(() => expect(getTexts()).toEqual([expect.stringMatching(/^3 auto/)]));

  // The service has not answered, as offline.
  await act(async () => rerender(home({ start: 3 })));
  expect(getTexts()).toEqual([expect.stringMatching(/^3 auto/)]);
  // The key stays 3: signing out must remove the count without a new mount.
  Object.assign(mockAccount, { user: null });
  await act(async () => rerender(home({ start: 3 })));
  expect(getTexts()).toEqual([]);
});
