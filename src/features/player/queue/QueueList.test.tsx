import { act, screen } from '@testing-library/react-native';
import type { EpisodeQueueItem } from '@/core/client/records/queue';
import { usePlayerPresentationStore } from '@/playback/presentation/playerPresentation';
import { ConfirmDialogProvider } from '@/ui/dialogs/ConfirmDialogProvider';
import { renderInApp } from '../../../../test/renderInApp';
import { QueueList } from './QueueList';
import type { EpisodeQueueModel } from './useEpisodeQueue';

const queue = [1, 2].map((seq) => ({ seq, title: `Episode ${seq}`, time: 0 }) as EpisodeQueueItem);

const list = (current: EpisodeQueueItem) => (
  <ConfirmDialogProvider>
    <QueueList
      contentContainerStyle={null}
      lockSheetDrag={null}
      model={{ current, next: [] as EpisodeQueueItem[], entryActions: {} } as EpisodeQueueModel}
      onOpenActions={() => {}}
      ref={undefined}
    />
  </ConfirmDialogProvider>
);

test('an episode that becomes the current one shows its own place', async () => {
  const play = (currentEpisodeSeq: number, currentTime: number) =>
    usePlayerPresentationStore.setState({ currentEpisodeSeq, currentTime, duration: 600, isLoaded: true });
  play(1, 590);
  const { rerender } = await renderInApp(list(queue[0]!));
  expect(screen.getByText('9:50 / 10:00')).toBeOnTheScreen();
  act(() => play(2, 5));
  rerender(list(queue[1]!));
  expect(screen.getByText('0:05 / 10:00')).toBeOnTheScreen();
});
