import { screen } from '@testing-library/react-native';
import type { SharedValue } from 'react-native-reanimated';
import { renderInApp } from '../../../../test/renderInApp';
import { EmptyQueueMiniPlayer } from './EmptyQueueMiniPlayer';

let mockPlayer: object;
jest.mock('@/playback/player/usePlayer', () => ({
  usePlayerSelector: (select: (player: object) => unknown) => select(mockPlayer),
}));

test.each([
  ['empty', {}, 'Queue is empty, Open queue'],
  ['not read yet', { queueLoading: true }, 'Episode queue, Open queue'],
  ['filled, beside a clip review', { episodeQueue: [{ seq: 1101 }] }, 'Open queue'],
])('the row tells the truth about a queue that is %s', async (_, player, label) => {
  mockPlayer = { episodeQueue: [], queueLoading: false, queueUnknown: false, ...player };
  const width = { get: () => 300 } as SharedValue<number>;
  await renderInApp(<EmptyQueueMiniPlayer onOpenQueue={() => {}} width={width} />);
  screen.getByLabelText(label);
});
