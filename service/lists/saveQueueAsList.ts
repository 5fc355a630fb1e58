/*
 * Stores the play queue as an episode list, either as a new one or in place of the entries of an
 * existing one. All refusals come before the first change to the listener's lists, so a refused
 * save leaves them as they were.
 */
import type { SavedQueue, SaveListResult } from '@/core/client/paths/queue';
import type { ReplyEnvelope } from '@/core/client/records/common';
import type { Routes } from '../http/calls';
import { accept, refuse } from '../http/replies';
import type { Listener } from '../world/listener';
import type { World } from '../world/world';
import { createEntry, createList } from './editList';

/**
 * Measured after trimming, so spaces around the name don't count.
 */
const LONGEST_NAME = 50;

function saveQueueAsList(world: World, listener: Listener, saved: SavedQueue): ReplyEnvelope<SaveListResult> {
  if (saved.items.length === 0) return refuse('empty-queue');
  const entries = saved.items.flatMap((seq) => {
    const id = world.catalogue.findBySeq(seq)?.record.Id;
    // An unknown Seq gives no id and an unknown episode gives null; both end as an empty array and
    // are left out.
    return (id && createEntry(world, listener, 'Episodes', id)) || [];
  });
  const known = saved.mode === 'overwrite' ? listener.lists.find(({ id }) => id === saved.listId) : undefined;
  if (saved.mode === 'overwrite') {
    if (!known) return refuse('not-found');
    if (known.type !== 'Episodes') return refuse('not-episode-list');
  } else if (saved.name.trim() === '' || saved.name.trim().length > LONGEST_NAME) return refuse('invalid-name');
  // Has to precede createList, or a queue without known episodes would leave an empty list behind.
  if (entries.length === 0) return refuse('no-valid-episodes');

  // An overwrite has passed the checks with a known list, so createList runs only for a new one,
  // whose name has been checked.
  const list =
    known ?? createList(world, listener, { name: 'name' in saved ? saved.name.trim() : '', type: 'Episodes' });
  // Replaces all entries in queue order instead of adding on top. An overwritten list keeps its
  // id, name and share id.
  Object.assign(list, { entries, icon: saved.icon, updatedAt: world.isoTime() });
  return accept({
    listName: list.name,
    savedCount: entries.length,
    skippedCount: saved.items.length - entries.length,
  });
}

export const saveQueueRoutes = {
  '/api/user/playlist/save-list': {
    post: ({ world, listener, body }) => saveQueueAsList(world, listener, body),
  },
} satisfies Routes;
