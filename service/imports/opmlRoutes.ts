/*
 * The calls through which the app starts, edits, confirms, retries, cancels and closes an OPML
 * import. A listener has one slot for a job, and it stays filled after the job has ended, until
 * the app reports the result as read. Calls that change a job first look it up by id. Most of them
 * then check its state, so that a late call gets a 409 and doesn't disturb a later phase.
 */
import type { RecordId } from '@/core/client/records/common';
import type { Routes } from '../http/calls';
import { Failure } from '../http/replies';
import type { Listener, OpmlJob } from '../world/listener';
import { cancelJob, confirmJob, finishJob, readJob, retryItem, retryJob, startJob, updateItems } from './opmlJob';

const MAX_FEEDS = 500;

/**
 * Without a job, the id compared is undefined and the check fails too, so callers get a job that
 * isn't null. An id from an import that has been read or replaced gives the same 404.
 */
function getJob({ opmlJob }: Listener, { id }: { id: RecordId }): OpmlJob {
  if (opmlJob?.id !== id) throw new Failure(404, { message: 'There is no such import.' });
  return opmlJob;
}

function requireState(job: OpmlJob, ...states: OpmlJob['status'][]) {
  if (!states.includes(job.status)) throw new Failure(409, { message: 'The import has moved on.' });
}

export const opmlRoutes = {
  '/api/podcasts/import/opml/active': { get: ({ listener: { opmlJob } }) => (opmlJob ? readJob(opmlJob) : null) },
  '/api/podcasts/import/opml/active/summary': {
    get: ({ listener: { opmlJob } }) => {
      if (!opmlJob) return null;
      // Takes the items out of the reply and keeps the counts that readJob derived from them.
      const { items: _items, ...summary } = readJob(opmlJob);
      return summary;
    },
  },
  '/api/podcasts/import/opml': {
    post: ({ world, listener, body }) => {
      if (body.entries.length > MAX_FEEDS) throw new Failure(400, { message: 'These are too many feeds.' });
      if (listener.opmlJob) throw new Failure(409, { message: 'Another import is still open.' });
      return readJob(startJob(world, listener, body.entries));
    },
  },
  '/api/podcasts/import/opml/{id}/items': {
    put: ({ listener, path, body }) => {
      const job = getJob(listener, path);
      // Once the import runs, its feeds are already picked, so changes to them come too late.
      requireState(job, 'Validating', 'Ready');
      updateItems(job, body.updates);
      return readJob(job);
    },
  },
  '/api/podcasts/import/opml/{id}/confirm': {
    post: ({ world, listener, path }) => {
      const job = getJob(listener, path);
      requireState(job, 'Ready');
      confirmJob(world, listener, job);
      return readJob(job);
    },
  },
  '/api/podcasts/import/opml/{id}/finish': {
    post: ({ listener, path }) => {
      const job = getJob(listener, path);
      requireState(job, 'Ready');
      finishJob(job);
      return readJob(job);
    },
  },
  '/api/podcasts/import/opml/{id}/retry': {
    post: ({ world, listener, path }) => {
      const job = getJob(listener, path);
      // Both states mean that at least one feed has failed. After "Completed" there is nothing to
      // repeat.
      requireState(job, 'CompletedWithErrors', 'Failed');
      retryJob(world, listener, job);
      return readJob(job);
    },
  },
  '/api/podcasts/import/opml/{id}/cancel': {
    post: ({ world, listener, path }) => {
      const job = getJob(listener, path);
      requireState(job, 'Validating', 'Ready', 'Importing');
      cancelJob(world, job);
      return readJob(job);
    },
  },
  '/api/podcasts/import/opml/{id}/items/{itemId}/retry': {
    post: async ({ world, listener, path }) => {
      const job = getJob(listener, path);
      const item = job.items.find(({ id }) => id === path.itemId);
      // An unknown item id gives undefined here and ends in the same 409 as a feed that isn't
      // invalid.
      if (item?.status !== 'Invalid') throw new Failure(409, { message: 'This feed needs no other try.' });
      await retryItem(world, listener, item);
      return readJob(job);
    },
  },
  '/api/podcasts/import/opml/{id}/read': {
    post: ({ listener, path }) => {
      // Called only for its 404, so that an old id can't clear a newer job. Emptying the slot is
      // what allows the next import to start.
      getJob(listener, path);
      listener.opmlJob = null;
    },
  },
} satisfies Routes;
