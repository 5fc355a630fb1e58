import { act, fireEvent, screen } from '@testing-library/react-native';
import type { EpisodeQueueItem } from '@/core/client/records/queue';
import { usePlayerPresentationStore } from '@/playback/presentation/playerPresentation';
import { ConfirmDialogProvider } from '@/ui/dialogs/ConfirmDialogProvider';
import { SheetReorderableList } from '@/ui/lists/SheetReorderableList';
import { renderInApp } from '../../../../test/renderInApp';
import { QueueList } from './QueueList';
import type { EpisodeQueueModel } from './useEpisodeQueue';

const queue = [1, 2, 3, 4].map((seq) => ({ seq, title: `Episode ${seq}`, time: 0 }) as EpisodeQueueItem);

const drop = jest.fn();
const list = (current: EpisodeQueueItem, next: EpisodeQueueItem[] = []) => (
  <ConfirmDialogProvider>
    <QueueList
      contentContainerStyle={null}
      lockSheetDrag={null}
      model={{ current, drop, next, entryActions: {} } as unknown as EpisodeQueueModel}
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

test('if the player goes on to the dragged episode, the next one does not move in its stead', async () => {
  jest.useFakeTimers(); // the list would still draw rows after the test
  const { rerender } = await renderInApp(list(queue[0]!, queue.slice(1)));
  fireEvent(screen.getByLabelText('Reorder Episode 2'), 'longPress');
  rerender(list(queue[1]!, queue.slice(2)));
  screen.UNSAFE_getByType(SheetReorderableList).props.onReorder({ from: 0, to: 1 });
  expect(drop).toHaveBeenCalledWith({ from: 0, to: 0 });
});
