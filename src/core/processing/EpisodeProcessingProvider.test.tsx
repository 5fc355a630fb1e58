/*
 * Renders one episode row inside the provider and moves a fake clock, to follow a state from the
 * polled reply to the screen. Account, app state and service are mocked: `signIn` and `answer` set
 * what the next render and the next request get. A test therefore sets them first, then renders
 * again or lets time pass.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { apiClient } from '@/core/client/apiClient';
import { queryClient } from '@/core/client/queryClient';
import type { WorkStatus } from '@/core/client/records/common';
import { useAuth } from '@/core/session/AuthProvider';
import { EpisodeProcessingProvider, useEpisodeProcessingStates } from './EpisodeProcessingProvider';

jest.mock('@/core/session/AuthProvider', () => ({ useAuth: jest.fn() }));
jest.mock('@/platform/appState', () => ({ getAppState: () => 'active' }));
jest.mock('@/core/client/apiClient', () => ({ apiClient: { POST: jest.fn() } }));

const askService = apiClient.POST as unknown as jest.Mock;
/**
 * Changes only what `useAuth` returns from now on; the provider notices at its next render.
 */
const signIn = (id: string | null) => (useAuth as jest.Mock).mockReturnValue({ user: id && { id } });
const answer = (status: WorkStatus, progress: number) =>
  askService.mockResolvedValue({ data: [{ EpisodeId: 'e1', Status: status, Progress: progress }] });

beforeEach(() => {
  jest.useFakeTimers();
  askService.mockReset();
});
afterEach(() => jest.useRealTimers());

function Row({ status, progress }: { status: WorkStatus; progress: number }) {
  const live = useEpisodeProcessingStates([{ episodeId: 'e1', status, progress }]).get('e1')!;
  return <Text>{`${live.status} ${live.progress}`}</Text>;
}
const list = (status: WorkStatus, progress: number) => (
  <EpisodeProcessingProvider>
    <Row status={status} progress={progress} />
  </EpisodeProcessingProvider>
);
/**
 * The async form also lets promises settle between timers, so a polled reply is on the screen when
 * this resolves.
 */
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

test('a row shows the progress of its episode, and the lists reload when it is done', async () => {
  const invalidate = jest.spyOn(queryClient, 'invalidateQueries');
  signIn('ann');
  answer('processing', 40);
  render(list('processing', 10));
  expect(screen.getByText('processing 10')).toBeTruthy();
  // The first poll comes within a second, not after a whole interval of 30 seconds.
  await wait(1000);
  expect(screen.getByText('processing 40')).toBeTruthy();
  expect(invalidate).not.toHaveBeenCalled();

  answer('done', 100);
  // Completes the 30 seconds, so the second poll runs and brings the final state.
  await wait(29_000);
  expect(screen.getByText('done 100')).toBeTruthy();
  // All ten calls come from `invalidateEpisodeProcessed` after the one poll that finished the
  // episode. The number changes with the queries which that function reloads.
  expect(invalidate).toHaveBeenCalledTimes(10);
  await wait(60_000);
  // Another minute would hold two more polls, but a finished episode is not asked for again.
  expect(askService).toHaveBeenCalledTimes(2);
});

test('a later success in the list replaces a polled failure', async () => {
  signIn('ann');
  answer('failed', 0);
  const { rerender } = render(list('processing', 10));
  await wait(1000);
  expect(screen.getByText('failed 0')).toBeTruthy();
  // The list now brings a final state itself, which has to win over the older one from the poll.
  rerender(list('done', 100));
  expect(screen.getByText('done 100')).toBeTruthy();
});

test('another account starts with the states of its own lists', async () => {
  signIn('ann');
  answer('processing', 40);
  const { rerender } = render(list('processing', 10));
  await wait(1000);
  signIn('ben');
  rerender(list('processing', 10));
  // No time has passed since the change of account, so the 40 polled for the first one would still
  // show here if it were carried over.
  expect(screen.getByText('processing 10')).toBeTruthy();
  signIn(null);
  rerender(list('waiting', 0));
  await wait(60_000);
  expect(screen.getByText('waiting 0')).toBeTruthy();
  // The one request was made for the first account. A waiting episode would be polled, but not
  // while nobody is signed in.
  expect(askService).toHaveBeenCalledTimes(1);
});
