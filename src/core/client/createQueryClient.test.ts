/*
 * Tests the query client's retry rule, the groups of reads that a write marks as stale, and the
 * fresh start after a change of account. Each test gets its own client, so no cached read passes
 * from one to the next.
 */
import { QueryObserver } from '@tanstack/react-query';
import { until } from '../../../test/until';
import { ApiError } from './apiError';
import { createQueryClient } from './createQueryClient';
import { getQueryKey, invalidateClipDeleted, invalidateEpisodeStatus } from './queryKeys';
import { RequestTimeoutError, ServiceUnreachableError } from './requestLimits';
import { startQueriesOver } from './startQueriesOver';

let client = createQueryClient();
beforeEach(() => (client = createQueryClient()));
// Drops the cached reads together with their ten-minute `gcTime` timers, which could otherwise
// outlive the tests.
afterEach(() => client.clear());

const request = { method: 'GET', url: 'https://service.test/' };
const refusal = (status: number) =>
  new ApiError({ ...request, status, rawBody: '', headers: new Headers(), schemaPath: null });

// Three attempts are the first one plus two retries. 404 lies within 400 to 499 and ends at once,
// while 503 and an error without a status are tried again.
test.each([
  ['a refusal', refusal(404), 1],
  ['a broken service', refusal(503), 3],
  ['a lost connection', new TypeError('Network request failed'), 3],
  ['a time limit', new RequestTimeoutError({ ...request, timeoutMs: 1 }), 1],
  ['an unreachable service', new ServiceUnreachableError(request), 1],
])('%s: %j is tried %i times', async (_, error, attempts) => {
  const queryFn = jest.fn(() => Promise.reject(error));
  // A delay of 0 replaces the growing pause between retries, which would slow the test down.
  await expect(client.fetchQuery({ queryKey: ['x'], queryFn, retryDelay: 0 })).rejects.toBe(error);
  expect(queryFn).toHaveBeenCalledTimes(attempts);
});

test('a group reaches every cached read of its templates, and no other', async () => {
  // The path of `clip` begins with that of `clips`, yet deleting a clip must mark `clips` and
  // leave `clip` alone.
  const keys = {
    detail: [...getQueryKey('/api/no-auth/episodes/{episodeId}/detail'), { params: { path: { episodeId: '7' } } }],
    clips: [...getQueryKey('/api/user/clips'), { params: { query: { page: 0 } } }],
    clip: [...getQueryKey('/api/user/clips/{id}'), { params: { path: { id: 3 } } }],
    listOfClips: [...getQueryKey('/api/user/lists/{id}'), { params: { path: { id: 4 } } }],
  };
  const getStale = () =>
    Object.entries(keys).flatMap(([name, queryKey]) => (client.getQueryState(queryKey)?.isInvalidated ? name : []));
  // Writing data also takes back the stale mark, so the second group starts from a clean state.
  const refresh = () => Object.values(keys).forEach((queryKey) => client.setQueryData(queryKey, 'fresh'));

  refresh();
  await invalidateEpisodeStatus(client);
  expect(getStale()).toEqual(['detail']);

  refresh();
  await invalidateClipDeleted(client);
  expect(getStale()).toEqual(['clips', 'listOfClips']);
});

test('a change of account drops cached and running reads, and reads again for the screens', async () => {
  client.mount();
  let account = 'mira';
  let answerMira = () => {};
  const read = (name: string) => ({ queryKey: [name], queryFn: async () => `${name} of ${account}` });

  const shown = new QueryObserver<string>(client, read('inbox'));
  const late = new QueryObserver<string>(client, {
    queryKey: ['late'],
    queryFn: () =>
      account === 'mira'
        ? new Promise<string>((resolve) => (answerMira = () => resolve('late of mira')))
        : Promise.resolve('late of noor'),
  });
  // Collects every value the observers deliver, so even a brief appearance of mira's late answer
  // would be noticed.
  const seen: unknown[] = [];
  const stops = [shown, late].map((observer) => observer.subscribe(({ data }) => seen.push(data)));
  // Nobody observes this read, so it has to be gone afterwards rather than read again.
  await client.fetchQuery(read('left'));
  expect(shown.getCurrentResult().data).toBe('inbox of mira');

  account = 'noor';
  startQueriesOver(client);
  expect(shown.getCurrentResult().data).toBeUndefined();
  expect(client.getQueryData(['left'])).toBeUndefined();
  // The old read is answered only after the restart; its result must be ignored.
  answerMira();
  await until(() => late.getCurrentResult().isSuccess && shown.getCurrentResult().isSuccess);
  expect([shown, late].map((observer) => observer.getCurrentResult().data)).toEqual(['inbox of noor', 'late of noor']);
  expect(seen).not.toContain('late of mira');
  stops.forEach((stop) => stop());
  client.unmount();
});
