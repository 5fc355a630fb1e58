import { readReply } from './readReply';
import { RefusalError } from './refusal';

beforeEach(() => jest.spyOn(console, 'warn').mockImplementation(() => {}));
afterEach(() => jest.restoreAllMocks());

const refused = { success: false, errorCode: 'redirect', errorMessage: 'Moved', result: { redirectSeq: 7 } };

// A refusal is checked before any reader is looked up, so the kind of path makes no difference: a
// write whose reply nobody reads throws just like a list or an enveloped record.
test.each([
  ['a refused read', 'get', '/api/user/clips', refused],
  ['a refused write that nobody reads', 'put', '/api/user/profile', refused],
  ['a refusal in place of a record', 'get', '/api/no-auth/episodes/{episodeId}/detail', refused],
])('%s is thrown with its reason', (_, method, path, reply) => {
  // RefusalError carries errorCode as code and errorMessage as text, and keeps the result, so a
  // caller can still get at redirectSeq 7.
  const reason = { code: 'redirect', text: 'Moved', result: { redirectSeq: 7 } };
  expect(() => readReply(method, path, reply)).toThrow(expect.objectContaining(reason));
});

// None of these says success: false, so they get past the refusal check and fail in the reader.
// With { success: true } the envelope opens, but its result is undefined; { clipId: 4 } fails
// earlier, as success isn't true.
test.each([
  ['null for a list', 'get', '/api/user/clips', null],
  ['a text for a list', 'get', '/api/user/clips', 'Welcome to our hotel'],
  ['null for a record', 'get', '/api/user/profile', null],
  ['a list for a record', 'get', '/api/user/profile', []],
  ['an envelope without its result', 'post', '/api/user/clips', { success: true }],
  ['a result without its record', 'get', '/api/no-auth/podcasts/{podId}/detail', { success: true, result: {} }],
  ['no envelope', 'post', '/api/user/clips', { clipId: 4 }],
  ['a new list without a number', 'post', '/api/user/lists', { id: 4 }],
])('%s is a failed call', (_, method, path, reply) => {
  // The reader's own OddReplyError must not get out: readReply wraps it, so callers have one error
  // type to handle.
  expect(() => readReply(method, path, reply)).toThrow(RefusalError);
});

test('rows that can’t be read are left out, and still count', () => {
  // Five rows come and three are dropped, which leaves Ids 1 and 2. rowCount must stay 5, or a
  // full page with bad rows would look like the last one.
  const lists = [{ Id: 1, Name: 'Tides', Type: 'Clips' }, null, 'x', {}, { Id: 2, Name: 'Harbour', Type: 'Episodes' }];
  const { data, rowCount } = readReply('get', '/api/user/lists/inf', lists);
  expect(data).toMatchObject([{ Id: 1 }, { Id: 2 }]);
  expect(rowCount).toBe(5);
});

/**
 * The least an episode needs here: its other fields may be missing, and Title then becomes null.
 */
const episode = { Id: 'ep-1', Seq: 1 };
const detail = '/api/no-auth/episodes/{episodeId}/detail';
const tasks = '/api/user/episode-export-tasks';

test.each<[string, string, string, unknown, unknown]>([
  [
    'a list without what is only shown',
    'get',
    '/api/user/lists/{id}',
    { Id: 5, Type: 'Videos', Covers: { a: 1 } },
    { Name: '', Type: 'Clips', Covers: null, Count: 0 },
  ],
  [
    'an episode without states',
    'get',
    detail,
    { success: true, result: { episode } },
    { episode: { Title: null }, states: { extra: {} } },
  ],
  [
    'an episode whose state is no text',
    'get',
    detail,
    { success: true, result: { episode, states: { state: {} } } },
    { states: { state: undefined, extra: {} } },
  ],
  [
    'an answer whose source names no episode',
    'post',
    '/api/ai/answer',
    { success: true, result: { answer: 'A', sources: [{ title: 'T' }, { epSeq: 7 }] } },
    { answer: 'A', sources: [{ title: 'T' }, { epSeq: 7 }] },
  ],
  [
    'a task that only has its number',
    'post',
    tasks,
    { success: true, result: { task: { id: 9 } } },
    { task: { id: 9 } },
  ],
  [
    'a followed podcast without an id of its own',
    'get',
    '/api/user/lists/{id}/podcasts/inf',
    [{ Id: 1, Podcast: { Seq: 11 } }],
    [{ Podcast: { Seq: 11 } }],
  ],
  [
    'a search hit without marks',
    'get',
    '/api/search/episodes',
    { result: [{ id: 'x', seq: 1, title: 'Tide' }] },
    { result: [{ title: 'Tide' }] },
  ],
  [
    'an import of an unknown kind',
    'post',
    '/api/podcasts/import',
    { success: true, result: { type: 'show', seq: 3 } },
    { type: 'podcast', notices: [] },
  ],
  ['a clip that was sent to no address', 'post', '/api/user/clips/{id}/send/notion', { success: true, result: {} }, ''],
  [
    'a review that does not say where its clips are from',
    'post',
    '/api/user/clip-playback/context',
    { success: true, result: { clipIds: [3] } },
    { clipIds: [3], source: { type: 'recent', name: '' } },
  ],
  ['nothing after an addition to the queue', 'post', '/api/user/playlist/items', undefined, { overflow: false }],
  ['nothing for the titles of clips', 'post', '/api/user/clip-playback/metadata', undefined, []],
  ['nothing for a page of tasks', 'get', tasks, null, []],
])('%s can be shown', (_, method, path, reply, shown) => {
  // Wrapped in an object because toMatchObject refuses a bare text such as the '' expected for a
  // clip without an address. Only the named fields are compared.
  expect({ data: readReply(method, path, reply).data }).toMatchObject({ data: shown });
});

test('only true counts as true', () => {
  const read = (hasAK: unknown) => readReply('get', '/api/user/connections', { notion: { hasAK } }).data;
  expect(read(true)).toEqual({ notion: { hasAK: true } });
  // By truthiness each of these would count as connected, even the text 'false'. Whether the flag
  // then becomes false or is dropped is left open.
  for (const odd of ['false', 'no', 'true', 1, {}]) expect(read(odd)).not.toMatchObject({ notion: { hasAK: true } });
});

test('a reply that succeeds may still carry a code', () => {
  const reply = { success: true, errorCode: 'no-unsent-clips', result: { successCount: 0, unexportableClipCount: 0 } };
  // Only success: false throws, so here the code comes back beside the data.
  expect(readReply('post', '/api/user/clips/by-episode/send/notion', reply)).toMatchObject({
    code: 'no-unsent-clips',
    data: { successCount: 0 },
  });
});
