/*
 * Lets a listener start, list, retry and cancel exports. Starting one checks for a repeated
 * request, access and the connection, then either runs the task at once or leaves it waiting for
 * the transcript. Tasks live in `listener.outbox`; `runTask` and `endWaitingExports` move their
 * status on later, so a returned task is a snapshot of work in progress. The status table decides
 * which tab lists a task and whether it can be cancelled.
 */
import type { ExportTaskPage } from '@/core/client/paths/exports';
import type { ExportTask } from '@/core/client/records/exports';
import { getRunState, isUnderWay } from '../catalogue/processingRun';
import { refuseExport } from '../connections/refuseExport';
import { mayRead } from '../episodes/findEpisode';
import type { Routes } from '../http/calls';
import { accept, Failure, refuse } from '../http/replies';
import { requestProcessing } from '../processing/processingRoutes';
import type { Listener } from '../world/listener';
import { createTask, runTask } from './exportTasks';

/**
 * The record type demands an entry for each status, so a new status doesn't compile until it has a
 * tab.
 */
const filters: Record<ExportTask['status'], ExportTaskPage['filter']> = {
  Starting: 'active',
  Waiting: 'active',
  Exporting: 'active',
  PendingSync: 'active',
  Succeeded: 'completed',
  Cancelled: 'completed',
  ExportFailed: 'attention',
  Partial: 'attention',
  ProcessFailed: 'attention',
  Expired: 'attention',
  Unknown: 'attention',
};
const isActive = ({ status }: ExportTask) => filters[status] === 'active';

function getTask({ outbox }: Listener, { taskId }: { taskId: number }) {
  const stored = outbox.tasks.find(({ task }) => task.id === taskId);
  if (!stored) throw new Failure(404, { message: 'There is no such task.' });
  return stored;
}

export const exportTaskRoutes = {
  '/api/user/episode-export-tasks': {
    post: ({ world, listener, body: { input } }) => {
      const { tasks } = listener.outbox;
      // Comes before all checks, so sending a request again returns the first task, even if the
      // connection has gone since then, and doesn't export twice.
      const repeated = tasks.find(({ requestId }) => requestId === input.requestId);
      if (repeated) return accept({ task: repeated.task });
      const episode = world.catalogue.episodes.get(input.episodeId);
      // An unknown episode and one of another listener get the same reply.
      if (!episode || !mayRead(listener, episode)) return refuse('forbidden');
      const { target } = input.options;
      const refusal = refuseExport(listener, target);
      if (refusal) return refusal;

      // Mode 'now' never waits: without a transcript it is refused and no task is created.
      if (input.mode === 'now') {
        if (!episode.record.Transcribed) return refuse('not-transcribed');
        const stored = createTask(world, listener, episode, { kind: 'episode', target, options: input.options });
        stored.requestId = input.requestId;
        runTask(world, listener, stored);
        return accept({ task: stored.task });
      }
      // Another request for the same episode and target joins the task that already waits for the
      // transcript. Once that task runs, `waitsForEpisode` is false and it no longer counts here.
      const known = tasks.find(
        ({ task, waitsForEpisode }) =>
          waitsForEpisode && isActive(task) && task.episodeId === input.episodeId && task.target === target,
      );
      if (known) return accept({ task: known.task, reused: true });
      if (input.mode === 'process') {
        // Processing is requested before the task is created, so a refusal leaves no task behind.
        const reply = requestProcessing(world, listener, episode);
        if (reply?.success === false) return refuse(reply.errorCode ?? 'unknown', reply.errorMessage, reply.result);
      }
      const stored = createTask(world, listener, episode, { kind: 'episode', target, options: input.options });
      stored.requestId = input.requestId;
      // The transcript may exist already, and then nothing would wake a waiting task, so it runs
      // now. Otherwise `endWaitingExports` picks it up through this flag.
      if (episode.record.Transcribed) runTask(world, listener, stored);
      else stored.waitsForEpisode = true;
      // Read after the processing request, so that the status takes account of a run that this
      // call may have begun.
      const isWaiting = isUnderWay(getRunState(episode.run, world.clock.now()));
      return accept({ task: stored.task, process: { status: isWaiting ? 'waiting' : 'done' } });
    },
    get: ({ listener, query: { filter, kind, cursor, pageSize } }) =>
      listener.outbox.tasks
        .map(({ task }) => task)
        .filter((task) => filters[task.status] === filter && (!kind || task.kind === kind))
        .filter(({ id }) => id < Number(cursor ?? Infinity))
        .sort((a, b) => b.id - a.id)
        .slice(0, pageSize),
  },
  '/api/user/episode-export-tasks/summary': {
    // The reply has two shapes. Without an episode it counts the unread tasks that need attention;
    // with one it lists all tasks of that episode.
    get: ({ listener: { outbox }, query: { episodeId } }) =>
      episodeId === undefined
        ? { unread: outbox.tasks.filter(({ task, isRead }) => !isRead && filters[task.status] === 'attention').length }
        : { tasks: outbox.tasks.flatMap(({ task }) => (task.episodeId === episodeId ? [task] : [])) },
  },
  '/api/user/episode-export-tasks/{taskId}': { get: ({ listener, path }) => getTask(listener, path).task },
  '/api/user/episode-export-tasks/{taskId}/retry': {
    post: ({ world, listener, path }) => {
      const stored = getTask(listener, path);
      if (!stored.task.canRetry) throw new Failure(409, 'This export cannot be repeated.');
      const episode = world.catalogue.episodes.get(stored.task.episodeId);
      // Without a transcript the task goes back to waiting. `endWaitingExports` needs both the
      // flag and the status 'Waiting' to continue it.
      if (episode?.record.Transcribed) runTask(world, listener, stored);
      else Object.assign(stored, { waitsForEpisode: true }).task.status = 'Waiting';
    },
  },
  '/api/user/episode-export-tasks/{taskId}/cancel': {
    post: ({ listener, path }) => {
      const { task } = getTask(listener, path);
      if (!isActive(task)) throw new Failure(409, 'This export has already finished.');
      // The timers of `runTask` keep going, but they check the status first. A task cancelled
      // after half a second is neither 'Waiting' at one second nor 'Exporting' at four, so nothing
      // is sent.
      task.status = 'Cancelled';
    },
  },
  '/api/user/episode-export-tasks/read': {
    post: ({ listener, body }) => {
      // Ids that aren't in the listener's own outbox are ignored. Read tasks leave the unread
      // count of the summary but stay in the list.
      for (const stored of listener.outbox.tasks) if (body.ids.includes(stored.task.id)) stored.isRead = true;
    },
  },
} satisfies Routes;
