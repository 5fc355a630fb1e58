/*
 * Defines how a list and its entries are stored, and holds the operations on them: creating,
 * adding, removing and turning a list into the form that clients get. Lists belong to a listener
 * and are changed in place. Entries refer to catalogue items or clips by id, which are looked up
 * again for covers. Changes to the entries also renew updatedAt, but only if something really
 * changed.
 */
import type { ClipSortMode, UserList } from '@/core/client/records/lists';
import type { Listener } from '../world/listener';
import type { World } from '../world/world';

export interface ListEntry {
  /**
   * The entry's own id, separate from the item it points to.
   */
  id: number;
  /** `Id` of an episode or podcast, `id` of a clip as text. */
  item: string;
  /** What the entry was called when it was added: an episode may disappear. */
  title: string;
  /**
   * For a podcast entry this is the podcast's name, the same as its title.
   */
  podcastName: string;
}

export interface StoredList {
  id: number;
  name: string;
  description: string;
  type: UserList['Type'];
  icon: string;
  updatedAt: string;
  /**
   * Stored for every list, but toUserList passes it on only for clips.
   */
  sortMode: ClipSortMode;
  /** Made when it is shared first and kept while the list exists. */
  shareId: string | null;
  /**
   * Turning this off hides the share id from clients without deleting it.
   */
  isShared: boolean;
  /** In the order that the list shows; new ones go to the top. */
  entries: ListEntry[];
}

/**
 * The new list goes in front of the older ones, and the caller gets the stored object itself, not
 * a copy.
 */
export function createList(
  world: World,
  listener: Listener,
  text: Pick<StoredList, 'name' | 'type'> & Partial<StoredList>,
) {
  const list: StoredList = {
    id: world.createId(),
    description: '',
    icon: 'default',
    updatedAt: world.isoTime(),
    sortMode: 'AddedAt',
    shareId: null,
    isShared: false,
    entries: [],
    ...text,
  };
  listener.lists.unshift(list);
  return list;
}

/**
 * The type decides where the item is looked up: in the catalogue for episodes and podcasts, among
 * the listener's own clips otherwise. Null means that it wasn't found.
 */
export function createEntry(
  world: World,
  listener: Listener,
  type: StoredList['type'],
  item: string,
): ListEntry | null {
  const id = world.createId();
  if (type === 'Episodes') {
    const record = world.catalogue.episodes.get(item)?.record;
    return record ? { id, item, title: record.Title ?? '', podcastName: record.PodName } : null;
  }
  if (type === 'Podcasts') {
    const record = world.catalogue.podcasts.get(item)?.record;
    return record ? { id, item, title: record.Name, podcastName: record.Name } : null;
  }
  const clip = listener.clips.find(({ record }) => String(record.id) === item)?.record;
  return clip ? { id, item, title: clip.summary?.title ?? '', podcastName: clip.podcastName } : null;
}

/** Puts items on top; those that are there already, or don't exist, are left out. */
export function addToList(world: World, listener: Listener, list: StoredList, items: string[]): ListEntry[] {
  // New entries keep the order in which the items were given. Adding "c" and "d" to a list of "a"
  // and "b" gives "c", "d", "a", "b".
  const added = [...new Set(items)]
    .filter((item) => !list.entries.some((entry) => entry.item === item))
    .flatMap((item) => createEntry(world, listener, list.type, item) ?? []);
  if (added.length > 0) {
    list.entries = [...added, ...list.entries];
    list.updatedAt = world.isoTime();
  }
  return added;
}

export function removeFromList(world: World, list: StoredList, items: string[]) {
  const kept = list.entries.filter(({ item }) => !items.includes(item));
  // Equal lengths mean that nothing matched, so the list and its time of change stay untouched.
  if (kept.length === list.entries.length) return;
  list.entries = kept;
  list.updatedAt = world.isoTime();
}

const getCover = (world: World, listener: Listener, type: StoredList['type'], item: string) => {
  if (type === 'Podcasts') return world.catalogue.podcasts.get(item)?.record.LargeImg;
  if (type === 'Clips') return listener.clips.find(({ record }) => String(record.id) === item)?.record.episodeCover;
  const record = world.catalogue.episodes.get(item)?.record;
  // An empty EpImg also falls back to Img, which ?? would not do.
  return record?.EpImg || record?.Img;
};

export function toUserList(world: World, listener: Listener, list: StoredList): UserList {
  // Entries without a cover are dropped, then repeats, and only then is the row cut to four.
  // Covers a, a, b, c, d, e give a, b, c, d; cutting first would leave just three.
  const covers = list.entries.map(({ item }) => getCover(world, listener, list.type, item)).filter(Boolean);
  return {
    Id: list.id,
    Name: list.name,
    Description: list.description,
    Type: list.type,
    Icon: list.icon,
    Count: list.entries.length,
    Covers: JSON.stringify([...new Set(covers)].slice(0, 4)),
    UpdatedAt: list.updatedAt,
    Shared: list.isShared ? list.shareId : null,
    ...(list.type === 'Clips' ? { SortMode: list.sortMode } : {}),
  };
}
