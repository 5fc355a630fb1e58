/*
 * Checks when the player's episode content asks for a transcript, when chapters and transcript
 * items appear, and how both follow a new alignment or text. The query, the offline selector and
 * the file access are mocked, so a test decides which texts arrive and from where. Time is faked,
 * and `pass` moves it on while the hook prepares its content. `open` renders an ordinary online
 * episode with the given inputs changed.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { EpisodeDetail } from '@/core/client/records/episodes';
import type { DAIAlignment } from '@/core/content/timeMapping';
import { useEpisodeTranscriptQuery } from '@/core/content/useEpisodeContent';
import { useOfflineSelector } from '@/media-services/offline/offlineContext';
import { resolveDocumentFile } from '@/media-services/offline/offlineFiles';
import type { PlaybackItem } from '@/playback/playbackItem';
import { usePlayerEpisodeContent } from './usePlayerEpisodeContent';

jest.mock('@/core/content/useEpisodeContent', () => ({ useEpisodeTranscriptQuery: jest.fn() }));
jest.mock('@/media-services/offline/offlineContext', () => ({ useOfflineSelector: jest.fn() }));
jest.mock('@/media-services/offline/offlineFiles', () => ({ resolveDocumentFile: jest.fn() }));

const query = useEpisodeTranscriptQuery as jest.Mock;
const readFile = resolveDocumentFile as jest.Mock;

/**
 * Summary and transcript are JSON strings, just as the hook receives them. The title marks which
 * text a result was made from.
 */
const texts = (title: string) => ({
  summary: JSON.stringify({
    chapters: [
      { time: '0:00', title },
      { time: '1:00', title: 'On' },
    ],
  }),
  text: JSON.stringify([
    { content: 'Hello.', start: 0 },
    { content: 'It is late.', start: 61_000 },
  ]),
});
/**
 * Plays 20 extra seconds at 30, so a chapter at 1:00 has to move to 80.
 */
const ad: DAIAlignment = {
  type: 'DAI',
  result: [{ playing: { startTime: 30, endTime: 50 }, transcribed: { startTime: 30, endTime: 30 } }],
};

/**
 * Only the fields these tests depend on are filled in, hence the cast. `transcribed` is separate
 * from `state`, so a test can have an accessible episode without a transcript.
 */
const detailOf = (state: string, extra: EpisodeDetail['states']['extra'] = {}, transcribed = true) => {
  const episode = { Id: 'ep-1', Transcribed: transcribed };
  const result = { episode, states: { extra, state } } as EpisodeDetail;
  return { episode: result.episode, processingStatus: null, refetch: jest.fn(), result };
};

const usual = {
  active: true,
  alignment: null as DAIAlignment | null,
  detail: detailOf('ok', { contentVersion: 'v1', transcriptToken: 'key' }),
  duration: 300,
  item: { episodeId: 'ep-1', offline: false } as PlaybackItem,
};

const open = (input: Partial<typeof usual> = {}) =>
  renderHook((props: typeof usual) => usePlayerEpisodeContent(props), { initialProps: { ...usual, ...input } });

/** Waits until everything has been read, also in slices. */
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

beforeEach(() => {
  jest.useFakeTimers();
  // Idle work becomes a timeout of 0, which puts it under the fake clock as well.
  (globalThis as { requestIdleCallback?: unknown }).requestIdleCallback = (run: () => void) => setTimeout(run, 0);
  query.mockReset().mockReturnValue({ data: undefined });
  (useOfflineSelector as jest.Mock).mockReturnValue(null);
});
afterEach(() => jest.useRealTimers());

test('a transcript waits until the player has slid open, and goes at once with its episode', async () => {
  query.mockReturnValue({ data: texts('Tides') });
  const { rerender, result } = open();
  // Nothing may show at 290 ms and everything must be there at 310, which pins the opening delay
  // between the two.
  await pass(290);
  expect(result.current).toMatchObject({ chapters: [], locations: null });
  await pass(20);
  expect(result.current.chapters.map(({ title }) => title)).toEqual(['Tides', 'On']);
  expect(result.current.locations).toHaveLength(2);

  rerender({ ...usual, alignment: ad });
  // Ten milliseconds are enough here: a new alignment must not wait for the opening delay again.
  await pass(10);
  expect(result.current.chapters[1]!.start).toBe(80);
  expect(result.current.transcriptItems!.map(({ kind }) => kind)).toContain('dynamic');

  query.mockReturnValue({ data: texts('Clocks') });
  rerender(usual);
  // No time passes after the rerender, so the old episode's content has to be gone in that very
  // render rather than after the new text is prepared.
  expect(result.current).toMatchObject({ chapters: [], locations: null, transcriptItems: null });
});

// The last two columns are the expected `enabled` and `cacheVersion`. The preview has a content
// version too, yet it must be passed on as null.
test.each([
  ['with a token, kept by its version', detailOf('ok', { contentVersion: 'v1', transcriptToken: 'key' }), true, 'v1'],
  ['a preview, never kept', detailOf('preview', { contentVersion: 'v1' }), true, null],
  ['not while it is closed', detailOf('not-login'), false, null],
  ['not before it exists', detailOf('ok', { transcriptToken: 'key' }, false), false, null],
])('the transcript is read %s', (_name, detail, enabled, cacheVersion) => {
  open({ detail });
  expect(query).toHaveBeenLastCalledWith(expect.objectContaining({ cacheVersion, enabled, episodeId: 'ep-1' }));
});

test('a download brings its own text, and a damaged file counts as an empty one', async () => {
  (useOfflineSelector as jest.Mock).mockReturnValue('offline-episodes/audio/ep-1/text.json');
  const item = { ...usual.item, offline: true };
  readFile.mockReturnValue({ text: async () => JSON.stringify({ ...texts('Stored'), version: 'v1' }) });
  const stored = open({ item });
  // `offlineTranscript` is already true before the file has been read, while `transcribed` stays
  // null for a download.
  expect(stored.result.current).toMatchObject({ offlineTranscript: true, transcribed: null });
  // The first pass lets the file read settle, the second covers the opening delay.
  await pass(0);
  await pass(310);
  expect(stored.result.current.chapters[0]!.title).toBe('Stored');
  // With a stored text the query has to stay off.
  expect(query).toHaveBeenLastCalledWith(expect.objectContaining({ enabled: false }));

  // The JSON breaks off, so parsing fails. The result is an empty `locations` list and not null,
  // which tells a finished but empty text from one that is not ready.
  readFile.mockReturnValue({ text: async () => '{"summary":' });
  const damaged = open({ item });
  await pass(0);
  await pass(310);
  expect(damaged.result.current).toMatchObject({ chapters: [], locations: [] });
});
