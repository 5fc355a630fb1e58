import { act, screen, waitFor } from '@testing-library/react-native';
import { useNetworkState } from 'expo-network';
import { useEffect } from 'react';
import type { EpisodeQueueItem } from '@/core/client/records/queue';
import { usePlayerCommands } from '@/playback/player/usePlayer';
import { usePlayerPresentationStore } from '@/playback/presentation/playerPresentation';
import { ConfirmDialogProvider } from '@/ui/dialogs/ConfirmDialogProvider';
import { renderInApp } from '../../../../test/renderInApp';
import { useEpisodeQueue, type EpisodeQueueModel } from './useEpisodeQueue';

const mockToast = jest.fn();
jest.mock('@/ui/toast/ToastProvider', () => ({ useToast: () => mockToast }));
jest.mock('@/core/session/AuthProvider', () => ({ useAuth: () => ({ user: { id: 'mira' } }) }));
jest.mock('@/playback/player/usePlayer', () => ({ usePlayerCommands: jest.fn() }));
jest.mock('expo-network', () => ({ NetworkStateType: { UNKNOWN: 'UNKNOWN' }, useNetworkState: jest.fn() }));

const queue = [1, 2, 3, 4].map((seq) => ({ seq, title: `Episode ${seq}` }) as EpisodeQueueItem);
const download = { artworkUrl: null, duration: 60, id: 'offline-episode-9', subtitle: '', title: 'Stored' };
const seqs = (model: EpisodeQueueModel) => model.next.map(({ seq }) => seq);

afterEach(() => act(() => usePlayerPresentationStore.setState({ currentOfflineEpisode: null })));

async function open({ downloadPlays = false, online = true } = {}) {
  usePlayerPresentationStore.setState({ currentOfflineEpisode: downloadPlays ? download : null });
  const player = {
    episodeQueue: queue,
    moveEpisodeQueueItem: jest.fn(() => Promise.resolve()),
    playEpisodeQueueItem: jest.fn(() => Promise.resolve({ status: 'success' })),
  };
  (usePlayerCommands as jest.Mock).mockReturnValue(player);
  (useNetworkState as jest.Mock).mockReturnValue({ isConnected: true, isInternetReachable: online });
  const onClose = jest.fn();
  const shown = { model: null as unknown as EpisodeQueueModel };
  function Queue() {
    const model = useEpisodeQueue(onClose);
    useEffect(() => {
      shown.model = model;
    });
    return null;
  }
  await renderInApp(
    <ConfirmDialogProvider>
      <Queue />
    </ConfirmDialogProvider>,
  );
  return { onClose, player, shown };
}

test.each([
  ['below the head', false, 1],
  ['at the head while a download plays', true, 0],
])('a row dropped first lands %s', async (_name, downloadPlays, index) => {
  const { player, shown } = await open({ downloadPlays });
  await act(async () => shown.model.drop({ from: 2, to: 0 }));
  expect(player.moveEpisodeQueueItem).toHaveBeenCalledWith(downloadPlays ? 3 : 4, index);
});

test('a dropped row stays where it was put until the player answers; a refusal takes it back', async () => {
  const { player, shown } = await open();
  let refuse!: (reason: Error) => void;
  player.moveEpisodeQueueItem.mockReturnValue(new Promise((_, reject) => (refuse = reject)));
  await act(async () => shown.model.drop({ from: 0, to: 2 }));
  expect(seqs(shown.model)).toEqual([3, 4, 2]);
  await act(async () => refuse(new Error('Request failed with status 500')));
  await waitFor(() => expect(seqs(shown.model)).toEqual([2, 3, 4]));
  expect(screen.getByText('Sonivex could not update the episode queue. Try again.')).toBeTruthy();
});

test('without network a download plays on, and the sheet says why', async () => {
  const offline = await open({ downloadPlays: true, online: false });
  offline.shown.model.entryActions.play(2);
  expect(mockToast).toHaveBeenCalledWith('Connect to the internet to play episodes from the queue');
  expect(offline.onClose).not.toHaveBeenCalled();

  const online = await open({ downloadPlays: true });
  online.shown.model.entryActions.play(2);
  expect(online.player.playEpisodeQueueItem).toHaveBeenCalledWith(2);
  expect(online.onClose).toHaveBeenCalled();
});
