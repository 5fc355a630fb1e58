import type { UserList } from '@/core/client/records/lists';
import { parseIsoDate } from '@/ui/parseDate';

/** What a row shows of a list; one that was just created is known by no more. */
export type AddToListTarget = Pick<UserList, 'Count' | 'Icon' | 'Id' | 'Name'>;

const ADD_TO_LIST_SEARCH_THRESHOLD = 8;

export const shouldShowAddToListSearch = (count: number) => count > ADD_TO_LIST_SEARCH_THRESHOLD;

/** The last changed first. */
export function sortAddToListTargets(lists: readonly UserList[]): UserList[] {
  return lists
    .map((list) => ({ list, time: parseIsoDate(list.UpdatedAt)?.getTime() ?? NaN }))
    .sort((a, b) => b.time - a.time || b.list.Id - a.list.Id)
    .map(({ list }) => list);
}

export function filterAddToListTargets<Target extends AddToListTarget>(lists: readonly Target[], query: string) {
  const wanted = query.trim().toLocaleLowerCase();
  return wanted ? lists.filter(({ Name }) => Name.toLocaleLowerCase().includes(wanted)) : lists;
}

/** The lists that take the item. One created here stays on top, also once the service tells of it. */
export function getAddToListTargets(
  lists: readonly UserList[],
  type: UserList['Type'],
  created: AddToListTarget | null,
): AddToListTarget[] {
  const sorted = sortAddToListTargets(lists.filter((list) => list.Type === type));
  if (!created) return sorted;
  const isCreated = ({ Id }: AddToListTarget) => Id === created.Id;
  return [sorted.find(isCreated) ?? created, ...sorted.filter((list) => !isCreated(list))];
}
