import type { ClipSortMode, UserList } from '@/core/client/records/lists';

export interface ListEntry {
  id: number;
  /** `Id` of an episode or podcast, `id` of a clip as text. */
  item: string;
  /** What the entry was called when it was added: an episode may disappear. */
  title: string;
  podcastName: string;
}

export interface StoredList {
  id: number;
  name: string;
  description: string;
  type: UserList['Type'];
  icon: string;
  updatedAt: string;
  sortMode: ClipSortMode;
  /** Made when it is shared first and kept while the list exists. */
  shareId: string | null;
  isShared: boolean;
  /** In the order that the list shows; new ones go to the top. */
  entries: ListEntry[];
}

export function removeFromList(list: StoredList, items: string[], time: string) {
  const kept = list.entries.filter(({ item }) => !items.includes(item));
  if (kept.length === list.entries.length) return;
  list.entries = kept;
  list.updatedAt = time;
}
