import type { ClipSortMode, UserList } from '@/core/client/records/lists';

export interface ListEntry {
  id: number;
  /** `Id` of an episode or podcast, `id` of a clip as text. */
  item: string;
  /** The title when the entry was added. It is shown if the episode disappears. */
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
  /** Created when the list is first shared, then kept. */
  shareId: string | null;
  isShared: boolean;
  /** In the order of the list. New entries are added at the top. */
  entries: ListEntry[];
}

export function removeFromList(list: StoredList, items: string[], time: string) {
  const kept = list.entries.filter(({ item }) => !items.includes(item));
  if (kept.length === list.entries.length) return;
  list.entries = kept;
  list.updatedAt = time;
}
