import type { UserList } from '@/core/client/records/lists';
import { filterAddToListTargets, getAddToListTargets, sortAddToListTargets } from './addToListTargets';

const list = (Id: number, UpdatedAt: string, more: Partial<UserList> = {}) =>
  ({ Id, Name: `List ${Id}`, Type: 'Episodes', UpdatedAt, ...more }) as UserList;
const ids = (lists: readonly { Id: number }[]) => lists.map(({ Id }) => Id);

test('the last changed list comes first, then the newer one', () => {
  const lists = [
    list(1, '2024-03-01T10:00:00Z'),
    list(2, '2024-03-05T10:00:00Z'),
    list(3, '2024-03-05T12:00:00+02:00'),
    list(4, '2024-02-01T10:00:00Z'),
  ];
  expect(ids(sortAddToListTargets(lists))).toEqual([3, 2, 1, 4]);
  expect(ids(sortAddToListTargets([list(1, 'soon'), list(2, '')]))).toEqual([2, 1]);
});

test('a list that was just created stays on top, with what the service knows of it', () => {
  const created = { Count: 0, Icon: 'star', Id: 9, Name: 'New' };
  const known = [list(1, '2024-03-01T10:00:00Z'), list(2, '2024-03-05T10:00:00Z', { Type: 'Clips' })];
  expect(getAddToListTargets(known, 'Episodes', created)).toEqual([created, known[0]]);
  const real = list(9, '2020-01-01T00:00:00Z', { Count: 3 });
  expect(getAddToListTargets([...known, real], 'Episodes', created)).toEqual([real, known[0]]);
});

test('a search looks anywhere in the name, whatever its case', () => {
  const lists = [list(1, '', { Name: 'Morning runs' }), list(2, '', { Name: 'Évenings' })];
  expect(ids(filterAddToListTargets(lists, ' RUN '))).toEqual([1]);
  expect(ids(filterAddToListTargets(lists, 'éV'))).toEqual([2]);
  expect(filterAddToListTargets(lists, '  ')).toBe(lists);
});
