import { renderHook } from '@testing-library/react-native';
import type { ClipReviewSession } from '@/playback/clipReviewSession';
import type { ReviewPlayer } from '../useReviewPlayer';
import { useReviewCommands } from './useReviewCommands';

const mockPlayer = { selectClipReviewItem: jest.fn(), toggle: jest.fn() };
jest.mock('@/playback/player/usePlayer', () => ({ usePlayerCommands: () => mockPlayer }));

test.each([
  ['pauses or goes on with the clip that the player has', { busy: false, item: {} }, 1, 0],
  ['loads the clip that the player lacks', { busy: false, item: null }, 0, 1],
  ['waits while the player is busy', { busy: true, item: {} }, 0, 0],
])('the play button %s', (_, review, toggles, selections) => {
  jest.clearAllMocks();
  mockPlayer.selectClipReviewItem.mockRejectedValue(new Error('shown by the review'));
  const session = { currentIndex: 3 } as ClipReviewSession;
  renderHook(() => useReviewCommands(review as ReviewPlayer, session)).result.current.toggle();
  expect(mockPlayer.toggle).toHaveBeenCalledTimes(toggles);
  expect(mockPlayer.selectClipReviewItem.mock.calls).toEqual(selections ? [[3]] : []);
});
