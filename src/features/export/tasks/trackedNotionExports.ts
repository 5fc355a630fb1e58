import { createStore } from 'zustand/vanilla';
import { registerAccountReset } from '@/core/accountChanges';

/** The Notion exports whose end the listener will be told. Kept while the app runs. */
export const trackedNotionExports = createStore<readonly number[]>(() => []);
const { getState, setState } = trackedNotionExports;

export function trackNotionExportTask(taskId: number) {
  if (!getState().includes(taskId)) setState([...getState(), taskId], true);
}

export function untrackNotionExportTask(taskId: number) {
  if (getState().includes(taskId))
    setState(
      getState().filter((id) => id !== taskId),
      true,
    );
}

export function resetTrackedNotionExportTasks() {
  if (getState().length > 0) setState([], true);
}
registerAccountReset(resetTrackedNotionExportTasks);
