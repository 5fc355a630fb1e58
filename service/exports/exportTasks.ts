/*
 * Creates export tasks and carries them through their states on the world's clock. `createTask`
 * puts a task in the outbox, and `runTask` then changes that same object, so the lists show its
 * progress without a further write. Tasks that wait for a transcript are resumed or failed by
 * `endWaitingExports`, and finished clips enter the same path through `sendClipAutomatically`.
 * Each timed step checks the status first, as a task can be cancelled in between.
 */
import type { ExportTask } from '@/core/client/records/exports';
import type { ConnectionProvider } from '@/core/client/records/connections';
import type { Episode } from '../catalogue/catalogue';
import { getProvider, refuseExport } from '../connections/refuseExport';
import type { StoredClip } from '../world/clipShelf';
import type { Listener } from '../world/listener';
import type { StoredTask } from '../world/outbox';
import type { World } from '../world/world';
import { addRecord } from './addRecord';

const WAITING = 1000;
const EXPORTING = 3000;
const PROVIDERS: ConnectionProvider[] = ['notion', 'readwise', 'obsidian'];

export function createTask(
  world: World,
  listener: Listener,
  { record }: Episode,
  details: Pick<ExportTask, 'kind' | 'target'> & Partial<ExportTask>,
): StoredTask {
  // The details come last, so they can override the defaults above them.
  const task: ExportTask = {
    id: world.createId(),
    status: 'Waiting',
    episodeId: record.Id,
    episodeTitle: record.Title ?? '',
    createdAt: world.isoTime(),
    errorCode: null,
    externalUrl: null,
    canRetry: false,
    ...details,
  };
  // Callers get the stored object itself and may still set `requestId` or `waitsForEpisode` on it.
  const stored = { task, isRead: false };
  listener.outbox.tasks.unshift(stored);
  return stored;
}

/** Runs an export: it waits one second and takes three more. Obsidian then fetches the result itself. */
export function runTask(world: World, listener: Listener, stored: StoredTask) {
  const { task } = stored;
  stored.waitsForEpisode = false;
  // Clears what an earlier failed attempt left behind, since a retry runs the same task again.
  Object.assign(task, { status: 'Waiting', errorCode: null, canRetry: false });
  world.clock.after(WAITING, () => {
    if (task.status === 'Waiting') task.status = 'Exporting';
  });
  // Both timers are set now, so this one fires 4000 ms after the start, not 4000 ms after the
  // first.
  world.clock.after(WAITING + EXPORTING, () => {
    if (task.status !== 'Exporting') return;
    // Checked again at the end, because the connection may have changed since the task was
    // created. The failure can be retried.
    const refusal = refuseExport(listener, task.target);
    if (refusal) {
      Object.assign(task, { status: 'ExportFailed', errorCode: refusal.errorCode, canRetry: true });
      return;
    }
    const address = addRecord(world, listener, {
      itemType: task.kind,
      itemId: task.clip ? String(task.clip.id) : task.episodeId,
      target: getProvider(task.target),
      trigger: task.kind === 'clip' ? 'auto' : 'manual',
    });
    // 'PendingSync' still counts as active, and the task gets no address.
    if (task.target === 'obsidian') task.status = 'PendingSync';
    else Object.assign(task, { status: 'Succeeded', externalUrl: address });
  });
}

/** Continues the tasks that waited for this processing run. If the run failed, they fail too. */
export function endWaitingExports(world: World, { record }: Episode, succeeded: boolean) {
  for (const listener of world.listeners.values()) {
    for (const stored of listener.outbox.tasks) {
      // Tests the status as well as the flag, because a cancelled task can still carry the flag
      // and must not start again.
      if (!stored.waitsForEpisode || stored.task.episodeId !== record.Id || stored.task.status !== 'Waiting') continue;
      if (succeeded) runTask(world, listener, stored);
      else Object.assign(stored.task, { status: 'ProcessFailed', errorCode: 'processing-failed', canRetry: true });
    }
  }
}

/** Sends a finished clip to each destination with automatic sending. */
export function sendClipAutomatically(world: World, listener: Listener, { record }: StoredClip) {
  const episode = world.catalogue.episodes.get(record.episodeId);
  if (!episode) return;
  // Each destination gets its own task, so one can fail without the others. Nothing is refused at
  // this point: a connection problem shows up as 'ExportFailed' when the task ends.
  for (const target of PROVIDERS.filter((provider) => listener.connections[provider]?.autoSendClips)) {
    const clip = { id: record.id, title: record.summary?.title ?? null, time: record.point };
    runTask(world, listener, createTask(world, listener, episode, { kind: 'clip', target, clip }));
  }
}
