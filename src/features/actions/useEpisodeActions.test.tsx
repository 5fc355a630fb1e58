import { renderHook } from '@testing-library/react-native';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { toLibraryEpisode } from '@/core/content/libraryEpisode';
import { ScopeEndedError } from '@/core/scope';
import '@/locales/i18n';
import { createChoices } from '@/playback/player/choices';
import { useEpisodeActions } from './useEpisodeActions';

const mockPlayer = {
  addEpisodeToQueue: jest.fn(),
  beginChoice: jest.fn(),
  playOnlineEpisode: jest.fn(),
  prepare: jest.fn(),
};
const mockReadPlace = jest.fn();
const mockConfirm = jest.fn();
const mockToast = jest.fn();
jest.mock('@/core/client/apiClient', () => ({ apiClient: { PUT: jest.fn() } }));
jest.mock('@/features/processing/useEpisodeProcessingRequest', () => ({ useEpisodeProcessingRequest: () => ({}) }));
jest.mock('@/features/push/useProcessingPushPrompt', () => ({ useProcessingPushPrompt: () => jest.fn() }));
jest.mock('@/playback/player/usePlayer', () => ({ usePlayerCommands: () => mockPlayer }));
jest.mock('@/playback/places/episodePlace', () => ({ readEpisodePlace: () => mockReadPlace() }));
jest.mock('@/ui/dialogs/ConfirmDialogProvider', () => ({ useConfirmDialog: () => mockConfirm }));
jest.mock('@/ui/toast/ToastProvider', () => ({ useToast: () => mockToast }));

const episode = {
  Id: 'ep-1',
  Seq: 1101,
  Title: 'Tides',
  Link: 'https://a.example/1.mp3',
  PodName: 'Sea',
} as EpisodeRecord;
/** A row that was read before the listener went on to 30:00. */
const row = toLibraryEpisode(episode, { playback: { time: 300 } });
const open = () => renderHook(useEpisodeActions).result.current;

beforeEach(() => {
  jest.resetAllMocks();
  mockReadPlace.mockResolvedValue(1800);
  mockPlayer.beginChoice.mockImplementation(createChoices().beginChoice);
  mockPlayer.prepare.mockImplementation((choice, _, task) => choice.wait(task()));
});

test('an episode goes on where it was left, not where its row says', async () => {
  mockPlayer.playOnlineEpisode.mockResolvedValue({ status: 'success' });
  await open().play(row);
  expect(mockPlayer.playOnlineEpisode).toHaveBeenCalledWith(
    expect.objectContaining({ initialTime: 1800 }),
    'reject',
    expect.anything(),
  );
});

test('the press of Play shows at once that the episode is being prepared', () => {
  mockReadPlace.mockReturnValue(new Promise(() => {}));
  void open().play(row);
  const item = { owner: 'episode', episodeSeq: 1101 };
  expect(mockPlayer.prepare).toHaveBeenCalledWith(expect.anything(), item, expect.anything());
});

test('Play is busy until the episode is loaded, but not while the listener is asked about a full queue', async () => {
  let preparations = 0;
  const seen: [string, number][] = [];
  mockPlayer.prepare.mockImplementation((choice, _, task) => {
    preparations += 1;
    return choice.wait(task()).finally(() => (preparations -= 1));
  });
  mockPlayer.playOnlineEpisode.mockImplementation(async (_, strategy) => {
    seen.push([strategy, preparations]);
    return strategy === 'reject' ? { status: 'overflow', overflowCount: 1 } : { status: 'success' };
  });
  mockConfirm.mockImplementation(async () => seen.push(['question', preparations]));
  await open().play(row);
  expect(seen).toEqual([
    ['reject', 1],
    ['question', 0],
    ['dropTail', 1],
  ]);
  expect(mockReadPlace).toHaveBeenCalledTimes(1); // it may take 2 s
});

test('the queue gets the newest places, in the order of the presses, though the first place comes last', async () => {
  let answerLate = (_place: number) => {};
  mockReadPlace.mockReturnValueOnce(new Promise((resolve) => (answerLate = resolve)));
  mockPlayer.addEpisodeToQueue.mockResolvedValue({ status: 'success' });
  const presses = [
    open().enqueue(row, 'addToEnd'),
    open().enqueue(toLibraryEpisode({ ...episode, Seq: 1102 }), 'addToEnd'),
  ];
  expect(mockReadPlace).toHaveBeenCalledTimes(2);
  await new Promise(setImmediate);
  expect(mockPlayer.addEpisodeToQueue).not.toHaveBeenCalled();
  answerLate(900);
  await Promise.all(presses);
  expect(mockPlayer.addEpisodeToQueue.mock.calls.map(([seq, time]) => [seq, time])).toEqual([
    [1101, 900],
    [1102, 1800],
  ]);
});

test('of two choices the later one plays, also if the service answers the earlier one last', async () => {
  mockPlayer.playOnlineEpisode.mockResolvedValue({ status: 'success' });
  let answerLate = (_place: number) => {};
  mockReadPlace.mockReturnValueOnce(new Promise((resolve) => (answerLate = resolve)));
  const { play } = open();
  const earlier = play(row);
  await play(toLibraryEpisode({ ...episode, Seq: 1102 }));
  answerLate(0);
  await expect(earlier).rejects.toBeInstanceOf(ScopeEndedError);
  expect(mockPlayer.playOnlineEpisode.mock.calls.map(([item]) => item.episodeSeq)).toEqual([1102]);
});

test.each([
  ['agrees', true, ['reject', 'dropTail'], 1],
  ['declines', false, ['reject'], 0],
])('a full queue loses its tail only if the listener %s', async (_, answer, strategies, toasts) => {
  mockPlayer.addEpisodeToQueue
    .mockResolvedValueOnce({ status: 'overflow', overflowCount: 1 })
    .mockResolvedValueOnce({ status: 'success' });
  mockConfirm.mockResolvedValue(answer);
  await open().enqueue(row, 'playNext');
  expect(mockPlayer.addEpisodeToQueue.mock.calls.map((call) => call[3])).toEqual(strategies);
  expect(mockToast).toHaveBeenCalledTimes(toasts);
});
