import { readReply } from './readReply';
import { RefusalError } from './refusal';

beforeEach(() => jest.spyOn(console, 'warn').mockImplementation(() => {}));
afterEach(() => jest.restoreAllMocks());

const refused = { success: false, errorCode: 'redirect', errorMessage: 'Moved', result: { redirectSeq: 7 } };

test.each([
  ['a refused read', 'get', '/api/user/clips', refused],
  ['a refused write that nobody reads', 'put', '/api/user/profile', refused],
  ['a refusal in place of a record', 'get', '/api/no-auth/episodes/{episodeId}/detail', refused],
])('%s is thrown with its reason', (_, method, path, reply) => {
  const reason = { code: 'redirect', text: 'Moved', result: { redirectSeq: 7 } };
  expect(() => readReply(method, path, reply)).toThrow(expect.objectContaining(reason));
});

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
  expect(() => readReply(method, path, reply)).toThrow(RefusalError);
});

test('rows that can’t be read are left out, and still count', () => {
  const lists = [{ Id: 1, Name: 'Tides', Type: 'Clips' }, null, 'x', {}, { Id: 2, Name: 'Harbour', Type: 'Episodes' }];
  const { data, rowCount } = readReply('get', '/api/user/lists/inf', lists);
  expect(data).toMatchObject([{ Id: 1 }, { Id: 2 }]);
  expect(rowCount).toBe(5);
});

test('what is only shown never makes a record unreadable', () => {
  const row = { Id: 5, Name: null, Type: 'Videos', Count: '12', Covers: { a: 1 }, SortMode: 'Newest', New: 'kept' };
  expect(readReply('get', '/api/user/lists/{id}', row).data).toEqual({
    ...{ Id: 5, Name: '', Type: 'Clips', Count: 12, Covers: '', UpdatedAt: '', Shared: null },
    ...{ SortMode: 'AddedAt', New: 'kept' },
  });
});

test('a reply that succeeds may still carry a code', () => {
  const reply = { success: true, errorCode: 'no-unsent-clips', result: { successCount: 0, unexportableClipCount: 0 } };
  expect(readReply('post', '/api/user/clips/by-episode/send/notion', reply)).toMatchObject({
    code: 'no-unsent-clips',
    data: { successCount: 0 },
  });
});
