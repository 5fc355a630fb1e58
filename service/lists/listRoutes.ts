/*
 * Manages a listener's lists: finding, creating, editing, sharing and deleting them, and adding or
 * removing their items. A missing list is treated in two ways: getList throws a 404, while
 * findList lets the caller answer with a refusal or null. Single additions go through addItem and
 * batches go straight to addToList, which both end in the same stored entries. Lists leave here in
 * the form that toUserList gives them.
 */
import type { Routes } from '../http/calls';
import { holdsText, pageOf } from '../http/paging';
import { accept, Failure, refuse } from '../http/replies';
import type { Listener } from '../world/listener';
import { removeFromList } from '../world/storedList';
import type { World } from '../world/world';
import { addToList, createList } from './editList';
import { toUserList } from './toUserList';

const findList = ({ lists }: Listener, { id }: { id: number }) => lists.find((list) => list.id === id);
/**
 * For callers that can't go on without the list. The throw ends the request, so they use the
 * result without a check.
 */
export function getList(listener: Listener, path: { id: number }) {
  const list = findList(listener, path);
  if (!list) throw new Failure(404, { message: 'There is no such list.' });
  return list;
}

function addItem(world: World, listener: Listener, path: { id: number }, item: string) {
  const list = findList(listener, path);
  if (!list) return refuse('not-found', 'This list no longer exists.');
  // Must come before addToList, which returns an empty array both for an item that is already
  // there and for one that doesn't exist. After this check, empty can only mean the latter.
  if (list.entries.some((entry) => entry.item === item)) return refuse('already-exists');
  return addToList(world, listener, list, [item]).length > 0
    ? accept()
    : refuse('not-found', 'This is no longer there.');
}

export const listRoutes = {
  '/api/user/lists/inf': {
    get: ({ world, listener, query }) => {
      const fitting = listener.lists.filter(
        ({ name, type }) => (query.type === 'All' || query.type === type) && holdsText(query.name, name),
      );
      return pageOf(fitting, query).map((list) => toUserList(world, listener, list));
    },
  },
  '/api/user/lists/all': {
    get: ({ world, listener }) => listener.lists.map((list) => toUserList(world, listener, list)),
  },
  '/api/user/lists': {
    // Replies with the bare id of the new list, not with the list.
    post: ({ world, listener, body: { desc, icon, name, type } }) =>
      createList(world, listener, { name, type, icon, description: desc }).id,
  },
  '/api/user/lists/{id}': {
    get: ({ world, listener, path }) => {
      const list = findList(listener, path);
      return list ? toUserList(world, listener, list) : null;
    },
    put: ({ world, listener, path, body: { desc, icon, name } }) => {
      // Changes the stored list in place, so its entries, type and share id stay.
      Object.assign(getList(listener, path), { description: desc, icon, name, updatedAt: world.isoTime() });
    },
    delete: ({ listener, path }) => {
      if (!findList(listener, path)) return refuse('not-found');
      // Puts a new array in place of the old one, so the listener's lists must be read afresh
      // after a deletion.
      listener.lists = listener.lists.filter(({ id }) => id !== path.id);
      return accept();
    },
  },
  '/api/user/lists/{id}/share': {
    put: ({ listener, path, body: { shared } }) => {
      const list = getList(listener, path);
      // The id is made once and survives when sharing is turned off, so sharing again revives the
      // same link.
      list.shareId ??= `list-${crypto.randomUUID()}`;
      list.isShared = shared;
      // The reply holds the id only while the list is shared; the stored one remains either way.
      return shared ? list.shareId : null;
    },
  },

  '/api/user/lists/{id}/episodes': {
    post: ({ world, listener, path, body }) => addItem(world, listener, path, body.episodeId),
    delete: ({ world, listener, path, body }) =>
      removeFromList(getList(listener, path), body.episodeIds, world.isoTime()),
  },
  '/api/user/lists/{id}/podcasts': {
    post: ({ world, listener, path, body }) => addItem(world, listener, path, body.podcastId),
    delete: ({ world, listener, path, body }) =>
      removeFromList(getList(listener, path), body.podcastIds, world.isoTime()),
  },
  '/api/user/lists/{id}/clips': {
    // Clip ids are numbers in the request but text in the entries, so they are converted here and
    // in the removal below.
    post: ({ world, listener, path, body }) => addItem(world, listener, path, String(body.clipId)),
    delete: ({ world, listener, path, body }) =>
      removeFromList(getList(listener, path), body.clipIds.map(String), world.isoTime()),
  },
  '/api/user/lists/{id}/episodes/batch': {
    post: ({ world, listener, path, body: { items } }) => {
      const list = findList(listener, path);
      if (!list) return refuse('not-found', 'This list no longer exists.');
      // Unknown Seq values drop out here and appear in neither count of the reply.
      const ids = items.flatMap((seq) => world.catalogue.findBySeq(seq)?.record.Id ?? []);
      const savedCount = addToList(world, listener, list, ids).length;
      // If four values are sent, one is unknown and two are already listed, ids holds 3,
      // savedCount is 1 and existingCount is 2. A value sent twice also counts as existing the
      // second time.
      return accept({ savedCount, existingCount: ids.length - savedCount, listName: list.name });
    },
  },
} satisfies Routes;
