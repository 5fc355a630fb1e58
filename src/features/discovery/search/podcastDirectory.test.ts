import { readReply } from '@/core/client/readReply';
import { apiClient } from '@/core/client/apiClient';
import { addDirectoryPodcast, searchPodcastDirectory, type FoundPodcast } from './podcastDirectory';

jest.mock('@/core/client/apiClient', () => ({ apiClient: { POST: jest.fn() } }));
jest.mock('@/core/runtimeConfig', () => ({
  runtimeConfig: { appleDirectoryUrl: 'https://first.test/search', indexDirectoryUrl: 'https://second.test/search' },
}));

const post = apiClient.POST as unknown as jest.Mock;
const fetchMock = jest.fn();
beforeEach(() => {
  jest.resetAllMocks();
  global.fetch = fetchMock;
  post.mockResolvedValue({ data: {} });
});

const answer = (body: unknown, status = 200) => new Response(JSON.stringify(body), { status });
const entry = (trackId: unknown, feedUrl: string, rest = {}) => ({ feedUrl, trackId, trackName: 'Tides', ...rest });
const search = (signal = new AbortController().signal) => searchPodcastDirectory('salt & tide', signal);

test('usable podcasts come once each, with their number on the service', async () => {
  fetchMock.mockResolvedValue(
    answer({
      results: [
        entry(1, 'a', { artistName: 7 }),
        entry(2, 'a'),
        entry('3', 'c'),
        entry(4, ''),
        entry(5, 'e', { trackName: undefined }),
        entry(6, 'f'),
        entry(7, 'g'),
      ],
    }),
  );
  post.mockResolvedValue({
    data: { '1Apple': { seq: 11 }, aRSS: { seq: 12 }, '6Apple': { seq: null }, fRSS: { seq: 16 } },
  });
  const found = await search();
  expect(found.map(({ artistName, seq, trackId }) => [trackId, artistName, seq])).toEqual([
    [1, '', 11],
    [6, '', 16],
    [7, '', null],
  ]);
  expect(fetchMock.mock.calls[0][0]).toBe(
    'https://first.test/search?term=salt%20%26%20tide&entity=podcast&attribute=titleTerm',
  );
  expect(post.mock.calls[0][1].body.indexs).toEqual(['1Apple', 'aRSS', '6Apple', 'fRSS', '7Apple', 'gRSS']);
});

test.each([
  ['an error', () => answer({}, 503)],
  ['a reply without results', () => answer({ resultCount: 0 })],
])('the second directory is asked after %s', async (_, firstAnswer) => {
  fetchMock.mockResolvedValueOnce(firstAnswer()).mockResolvedValueOnce(answer({ results: [entry(1, 'a')] }));
  expect(await search()).toHaveLength(1);
  expect(fetchMock.mock.calls[1][0]).toBe('https://second.test/search?term=salt%20%26%20tide');
});

test('silence ends the search: of both directories, and of the service', async () => {
  jest.useFakeTimers();
  const silence = new Promise(() => {});
  fetchMock.mockReturnValueOnce(silence).mockResolvedValueOnce(answer({ results: [entry(1, 'a')] }));
  post.mockReturnValue(silence);
  const found = search();
  await jest.advanceTimersByTimeAsync(10_000);
  expect(await found).toMatchObject([{ seq: null, trackId: 1 }]);

  fetchMock.mockReturnValue(silence);
  const nothing = expect(search()).rejects.toThrow('No answer in time');
  await jest.advanceTimersByTimeAsync(10_000);
  await nothing;
  jest.useRealTimers();
});

test('a search that was given up asks nobody else', async () => {
  const controller = new AbortController();
  fetchMock.mockImplementation(() => {
    controller.abort();
    return Promise.reject(new Error('aborted'));
  });
  await expect(search(controller.signal)).rejects.toThrow('aborted');
  expect(fetchMock).toHaveBeenCalledTimes(1);
});

test('nothing found asks the service nothing', async () => {
  fetchMock.mockResolvedValue(answer({ results: [] }));
  expect(await search()).toEqual([]);
  expect(post).not.toHaveBeenCalled();
});

test.each([
  ['a refusal', { success: false, errorCode: 'invalid-feed', result: { podcastSeq: 5 } }],
  ['no number', { success: true, result: {} }],
  ['nothing', undefined],
])('adding a podcast fails with %s', async (_, data) => {
  post.mockImplementation(async (path) => readReply('post', path, data));
  await expect(addDirectoryPodcast({ seq: null } as FoundPodcast)).rejects.toThrow();
});
