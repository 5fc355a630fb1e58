/*
 * Turns a stored list into the record that clients get. Covers are looked up afresh on each call,
 * so they follow the current catalogue and clips, while the other fields come from the list
 * itself.
 */
import type { UserList } from '@/core/client/records/lists';
import type { Listener } from '../world/listener';
import type { StoredList } from '../world/storedList';
import type { World } from '../world/world';

/**
 * Undefined when the item is gone. Clips are searched among the given listener's own, so this has
 * to be the owner of the list.
 */
const getCover = (world: World, listener: Listener, type: StoredList['type'], item: string) => {
  if (type === 'Podcasts') return world.catalogue.podcasts.get(item)?.record.LargeImg;
  if (type === 'Clips') return listener.clips.find(({ record }) => String(record.id) === item)?.record.episodeCover;
  const record = world.catalogue.episodes.get(item)?.record;
  return record?.EpImg || record?.Img;
};

export function toUserList(world: World, listener: Listener, list: StoredList): UserList {
  // Count includes entries without a cover, so it can exceed the number of covers, which are
  // unique and at most four.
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
