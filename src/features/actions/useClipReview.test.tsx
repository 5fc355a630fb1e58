import { renderHook } from '@testing-library/react-native';
import { ScopeEndedError } from '@/core/scope';
import { ClipReviewStartError, ClipUnavailableError } from '@/playback/clipReview/clipPlayback';
import '@/locales/i18n';
import { useStartClipReview } from './useClipReview';

const mockPlayer = { startClipReview: jest.fn() };
const mockAlert = jest.fn();
const mockToast = jest.fn();
jest.mock('@/playback/player/usePlayer', () => ({ usePlayerCommands: () => mockPlayer }));
jest.mock('@/ui/dialogs/ConfirmDialogProvider', () => ({ useAlertDialog: () => mockAlert }));
jest.mock('@/ui/toast/ToastProvider', () => ({ useToast: () => mockToast }));

const start = () =>
  renderHook(useStartClipReview).result.current({ autoplayNext: true, sourceId: 'ep-1', sourceType: 'episode' });

beforeEach(() => jest.resetAllMocks());

test.each([
  [new ClipReviewStartError('no-playable-clips'), 'No clips are ready to play.'],
  [new ClipUnavailableError('clip-not-ready'), 'This clip could not be played. Please try again.'],
  [new TypeError('Network request failed'), 'Clip review could not start. Please try again.'],
])('%s is told in words for the listener', async (error, description) => {
  mockPlayer.startClipReview.mockRejectedValue(error);
  await start();
  expect(mockAlert).toHaveBeenCalledWith({ title: 'This clip is not ready to play.', description });
});

test('a review that another choice has replaced is no failure', async () => {
  mockPlayer.startClipReview.mockRejectedValue(new ScopeEndedError());
  await start();
  expect(mockAlert).not.toHaveBeenCalled();
});
