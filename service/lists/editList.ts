/*
 * Creates a listener's lists and fills them with entries. addToList has createEntry look up each
 * new item in the place that fits the list's type, then changes the stored list in place. An entry
 * copies its titles at that moment, so it can still be shown when the item itself has gone.
 */
import type { Listener } from '../world/listener';
import type { ListEntry, StoredList } from '../world/storedList';
import type { World } from '../world/world';

/**
 * Returns the same object that it puts at the top of the listener's lists, so later changes to the
 * result are changes to the stored list. The given text is spread last and wins over the defaults.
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

export function createEntry(
  world: World,
  listener: Listener,
  type: StoredList['type'],
  item: string,
): ListEntry | null {
  // The id is taken before the lookup, so an unknown item uses one up and ids may have gaps.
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

/** Adds items at the top. Items that are already there, or don't exist, are skipped. */
export function addToList(world: World, listener: Listener, list: StoredList, items: string[]): ListEntry[] {
  // With "b" already listed, the items "a", "b", "a" give one new entry: the Set drops the second
  // "a", the filter drops "b", and a null from createEntry becomes an empty array.
  const added = [...new Set(items)]
    .filter((item) => !list.entries.some((entry) => entry.item === item))
    .flatMap((item) => createEntry(world, listener, list.type, item) ?? []);
  // Without a new entry the list keeps its old updatedAt.
  if (added.length > 0) {
    list.entries = [...added, ...list.entries];
    list.updatedAt = world.isoTime();
  }
  return added;
}
