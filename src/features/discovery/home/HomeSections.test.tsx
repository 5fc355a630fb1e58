/*
 * Checks what Home's sections draw from replies that are put straight into the query cache. A test
 * chooses the sections with `enable`, seeds the cache under the key that the section reads, and
 * then renders. The mocked account is shared and not reset between tests, while the cache is
 * cleared after each one.
 */
import { screen, waitFor } from '@testing-library/react-native';
import { QueryClientProvider } from '@tanstack/react-query';
import { queryClient } from '@/core/client/queryClient';
import type { EpisodeRecord, FeedEpisodeRow } from '@/core/client/records/episodes';
import type { HomeSection } from '@/core/settings/homeSections';
import { countFadingViews } from '../../../../test/countFadingViews';
import { renderInApp } from '../../../../test/renderInApp';
import { followedEpisodesRead } from './homeReads';
import { HomeFeedSkeleton } from './HomeFeedSkeleton';
import { HomeSections } from './HomeSections';

const mockAccount = { homeSections: [] as HomeSection[], user: null as { id: string } | null };
jest.mock('@/core/session/AuthProvider', () => ({ useAuth: () => mockAccount }));
jest.mock('@/core/settings/SettingsProvider', () => ({ useSettings: () => mockAccount }));

const episode = (seq: number, title: string) =>
  ({ Id: `ep-${seq}`, PodName: 'Tides', Seq: seq, Title: title }) as EpisodeRecord;
/**
 * Titles count from 1 whatever `from` is, while the ids run on from it: 8 videos from 50 get the
 * ids 50 to 57. The tests choose ranges that don't overlap.
 */
const entries = (count: number, title: string, from: number) =>
  Array.from({ length: count }, (_, at) => ({ Episode: episode(from + at, `${title} ${at + 1}`), Id: from + at }));
/**
 * The order of the ids is the order of the sections on the page.
 */
const enable = (...ids: HomeSection['id'][]) => (mockAccount.homeSections = ids.map((id) => ({ enabled: true, id })));
const showHome = () =>
  renderInApp(
    <QueryClientProvider client={queryClient}>
      <HomeSections />
    </QueryClientProvider>,
  );

// Seeded data never becomes stale, so mounting a section sends no request for it.
beforeEach(() => queryClient.setDefaultOptions({ queries: { gcTime: Infinity, staleTime: Infinity } }));
afterEach(() => queryClient.clear());

// Needs the user to be null, so it has to run before the test that signs one in.
test('popular episodes and videos end after ten and five, and personal sections wait for an account', async () => {
  enable('foryou', 'latest', 'episodes');
  // Part of the query key, so it must equal what Home asks for: the trending sections in their
  // order, without the personal `foryou`.
  const options = { include: ['latest', 'episodes'] };
  queryClient.setQueryData(['get', '/api/trending', { params: { query: { options } } }], {
    episodes: entries(14, 'Episode', 1),
    latestTranscribedEpisodes: entries(25, 'New', 100).map(({ Episode }) => Episode),
    videos: entries(8, 'Video', 50),
  });
  await showHome();
  // The sections and their cards come one a frame.
  await waitFor(() => {
    const count = (name: string) => screen.queryAllByText(new RegExp(`^${name} \\d+$`)).length;
    // 14 episodes, 8 videos and 25 new ones were seeded, so each limit has something to cut off.
    expect([count('Episode'), count('Video'), count('New')]).toEqual([10, 5, 10]);
  });
  // "For you" is enabled but has no heading, because nobody is signed in.
  expect(screen.getAllByRole('header').map(({ props }) => props.children)).toEqual(['Latest', 'Popular episodes']);
});

test('a section whose list comes as null is empty', async () => {
  enable('collections', 'podcasts', 'latest');
  const options = { include: ['collections', 'podcasts', 'latest'] };
  const reply = { collections: null, latestTranscribedEpisodes: [episode(1, 'New 1')], podcasts: null };
  queryClient.setQueryData(['get', '/api/trending', { params: { query: { options } } }], reply);
  await showHome();
  expect(await screen.findByText('New 1')).toBeTruthy();
});

test('new episodes that the listener hid do not count', async () => {
  mockAccount.user = { id: 'mira' };
  enable('myepisodes');
  // `marks` are the listener's own notes on the episode. Null means there are none, and such an
  // episode must show.
  const row = (seq: number, marks: object[] | null) =>
    ({ ...episode(seq, `Row ${seq}`), user_episodes: marks }) as FeedEpisodeRow;
  const rows = [row(1, [{ IsHidden: true }]), row(2, null)];
  queryClient.setQueryData(followedEpisodesRead.queryKey, rows);
  await showHome();
  expect(await screen.findByText('Row 2')).toBeTruthy();
  expect(screen.queryByText('Row 1')).toBeNull();

  // The reply still has one row, but it is hidden, so the section must count as empty.
  queryClient.setQueryData(followedEpisodesRead.queryKey, rows.slice(0, 1));
  expect(await screen.findByText('New episodes from followed podcasts will appear here.')).toBeTruthy();
});

test('all blocks of the placeholder fade together', async () => {
  // Three sections are drawn, so a section that faded by itself would raise the count above 1.
  enable('collections', 'episodes', 'latest');
  await renderInApp(<HomeFeedSkeleton />);
  expect(countFadingViews()).toBe(1);
});
