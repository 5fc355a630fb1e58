/*
 * Serves shared lists by share id, without asking who owns them. findShared searches the lists of
 * all listeners, and the routes return the list's summary or a page of its entries. An unknown id
 * gives null for the summary and an empty page for the entries.
 */
import type { Routes } from '../http/calls';
import { pageOf } from '../http/paging';
import type { World } from '../world/world';
import { toEpisodeEntry, toPodcastEntry } from './listContentRoutes';
import { toUserList } from './toUserList';

function findShared(world: World, shareId: string) {
  for (const listener of world.listeners.values()) {
    // The id outlives sharing, so isShared must be checked as well, or a list would stay readable
    // after sharing was turned off.
    const list = listener.lists.find((candidate) => candidate.shareId === shareId && candidate.isShared);
    // A list of clips has no public page.
    if (list && list.type !== 'Clips') return { listener, list };
  }
  return null;
}

/** Lists that anybody who has the link can read. */
export const sharedListRoutes = {
  '/api/no-auth/lists/{id}': {
    get: ({ world, path }) => {
      const shared = findShared(world, path.id);
      // Built with the owner, not with the reader.
      return shared ? toUserList(world, shared.listener, shared.list) : null;
    },
  },
  '/api/no-auth/lists/{id}/episodes': {
    // Here the reader counts: toEpisodeEntry withholds the records of episodes that this listener
    // may not read, even though the owner listed them.
    get: ({ world, listener, path, query }) =>
      pageOf(findShared(world, path.id)?.list.entries ?? [], query).map((entry) =>
        toEpisodeEntry(world, listener, entry),
      ),
  },
  '/api/no-auth/lists/{id}/podcasts': {
    get: ({ world, path, query }) =>
      pageOf(findShared(world, path.id)?.list.entries ?? [], query).flatMap((entry) => toPodcastEntry(world, entry)),
  },
} satisfies Routes;
