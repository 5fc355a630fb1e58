import type { ExportRecord } from '@/core/client/records/exports';
import { countSentClips, findExportRecord, isSameNotionDestination, readNotionDatabaseIds } from './exportRecords';

jest.mock('@/core/client/queryClient', () => ({}));

const createRecord = (change: Partial<ExportRecord>): ExportRecord => ({
  itemType: 'clip',
  itemId: '321',
  target: 'notion',
  status: 'sent',
  exportedAt: '2027-01-01T10:00:00Z',
  trigger: 'manual',
  ...change,
});

test('a record belongs to one thing and one service', () => {
  const episode = createRecord({ itemType: 'episode' });
  const clip = createRecord({ status: 'pending' });
  const records = [episode, clip, createRecord({ itemId: '322', target: 'readwise' })];
  expect(findExportRecord(records, 'clip', 321, 'notion')).toBe(clip);
  expect(findExportRecord(undefined, 'clip', 321, 'notion')).toBeNull();
  expect(countSentClips(records, 'notion', [321, 322, 32])).toBe(1);
});

test.each([
  ['db-1', 'db-1', true],
  ['db-1', 'db-2', false],
  ['db-1', null, true],
  [undefined, 'db-1', true],
])('sent to %s, now going to %s: the same database is %s', (destination, current, isSame) =>
  expect(isSameNotionDestination(createRecord({ destination }), current)).toBe(isSame),
);

test('a configuration of any shape is read', () => {
  expect(readNotionDatabaseIds({ databaseId: 'a', clipConfig: { databaseId: 'b' } })).toEqual({
    clip: 'b',
    episode: 'a',
  });
  expect(readNotionDatabaseIds({ databaseId: 'a', clipConfig: [{ databaseId: 'b' }] })).toEqual({
    clip: null,
    episode: 'a',
  });
  expect(readNotionDatabaseIds([])).toEqual({ clip: null, episode: null });
});
