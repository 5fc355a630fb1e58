import type { AppStateStatus } from 'react-native';
import type { ExportTask } from '@/core/client/records/exports';
import { hasElapsed, type Clock } from '@/core/clock';
import { getExportTaskFilter } from '../exportTaskStatus';
import { trackedNotionExports, untrackNotionExportTask } from './trackedNotionExports';

/** Before each question, the first one too. */
const NOTION_WATCH_POLL_INTERVAL_MS = 1500;
/** Time in the background counts. */
const NOTION_WATCH_MAX_AGE_MS = 600_000;
const NOTION_WATCH_MAX_POLLS = 60;
const NOTION_WATCH_MAX_CONSECUTIVE_ERRORS = 3;

type NotionExportWatchOptions = {
  clock: Clock;
  getAppState: () => AppStateStatus;
  subscribeAppState: (listener: (state: AppStateStatus) => void) => () => void;
  readTask: (taskId: number) => Promise<Pick<ExportTask, 'status'> | undefined>;
  /** A task has ended, however: what the app knows of exports is old. */
  onEnded: () => void;
  /** The same, once the listener looks at the app. */
  tell: (status: ExportTask['status']) => void;
};

/** Follows each tracked task until it ends, and asks only while the app is seen. The returned function stops it all. */
export function followNotionExports(options: NotionExportWatchOptions): () => void {
  const watches = new Map<number, AbortController>();

  const follow = (taskId: number) => {
    const stopping = new AbortController();
    watches.set(taskId, stopping);
    void watchTask(taskId, stopping.signal, options).finally(() => {
      if (stopping.signal.aborted) return;
      watches.delete(taskId);
      untrackNotionExportTask(taskId);
    });
  };
  const stop = (taskId: number, watch: AbortController) => {
    watches.delete(taskId);
    watch.abort();
  };
  const update = (taskIds: readonly number[]) => {
    for (const [taskId, watch] of watches) if (!taskIds.includes(taskId)) stop(taskId, watch);
    for (const taskId of taskIds) if (!watches.has(taskId)) follow(taskId);
  };

  const unsubscribe = trackedNotionExports.subscribe(update);
  update(trackedNotionExports.getState());
  return () => {
    unsubscribe();
    update([]);
  };
}

async function watchTask(taskId: number, signal: AbortSignal, options: NotionExportWatchOptions): Promise<void> {
  const { clock, onEnded, readTask, tell } = options;
  const startedAt = clock.now();
  const mayGoOn = async () => {
    await waitForForeground(options, signal);
    return !signal.aborted && !hasElapsed(NOTION_WATCH_MAX_AGE_MS, startedAt, clock.now());
  };

  let errors = 0;
  for (let poll = 0; poll < NOTION_WATCH_MAX_POLLS; poll++) {
    await waitUntil(signal, (done) => clock.after(NOTION_WATCH_POLL_INTERVAL_MS, done));
    if (!(await mayGoOn())) return;
    const reply = await readTask(taskId).then(
      (task) => ({ task }),
      () => null,
    );
    if (signal.aborted) return;
    if (!reply) {
      if (++errors === NOTION_WATCH_MAX_CONSECUTIVE_ERRORS) return;
    } else if (reply.task) {
      errors = 0;
      if (getExportTaskFilter(reply.task.status) !== 'active') {
        onEnded();
        if (await mayGoOn()) tell(reply.task.status);
        return;
      }
    }
  }
}

const waitForForeground = (
  { getAppState, subscribeAppState }: Pick<NotionExportWatchOptions, 'getAppState' | 'subscribeAppState'>,
  signal: AbortSignal,
): Promise<void> =>
  getAppState() === 'active'
    ? Promise.resolve()
    : waitUntil(signal, (done) => subscribeAppState((state) => state === 'active' && done()));

/** `begin` gets the function that ends the waiting, and gives the one that takes it back. */
function waitUntil(signal: AbortSignal, begin: (done: () => void) => () => void): Promise<void> {
  return new Promise((resolve) => {
    if (signal.aborted) return resolve();
    const end = () => {
      takeBack();
      signal.removeEventListener('abort', end);
      resolve();
    };
    const takeBack = begin(end);
    signal.addEventListener('abort', end);
  });
}
