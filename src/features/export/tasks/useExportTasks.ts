/*
 * Pages through the export tasks of one filter, and reports the loaded ones as read when the
 * filter is 'attention'. An effect watches the loaded ids: when they change, it sends them to the
 * service in batches and then invalidates the summaries. A failure there is only noted, so the
 * list itself stays usable.
 */
import { useEffect } from 'react';
import { apiClient } from '@/core/client/apiClient';
import { usePages } from '@/core/client/usePages';
import { noteFailure } from '@/core/noteFailure';
import type { ExportTaskFilter, ExportTaskKindFilter } from '../exportTaskStatus';
import { invalidateExportTaskSummaries } from './exportTaskReads';

const EXPORT_TASK_PAGE_SIZE = 30;
const EXPORT_TASK_READ_BATCH_SIZE = 100;
const ACTIVE_EXPORT_TASK_POLL_MS = 30_000;

/** The tasks of one filter. Those that need attention count as read once they are loaded. */
export function useExportTasks(filter: ExportTaskFilter, kind: ExportTaskKindFilter) {
  const tasks = usePages(
    '/api/user/episode-export-tasks',
    { query: { filter, ...(kind !== 'all' && { kind }) } },
    {
      cursor: { first: undefined, after: ({ id }) => id },
      getKey: ({ id }) => id,
      pageSize: EXPORT_TASK_PAGE_SIZE,
      refetchInterval: filter === 'active' && ACTIVE_EXPORT_TASK_POLL_MS,
    },
  );
  // Joined into text such as "7,9" so that the effect compares ids by value: a refetch with the
  // same ids sends nothing.
  const unread = filter === 'attention' ? tasks.rows.map(({ id }) => id).join() : '';
  useEffect(() => {
    if (unread === '') return;
    markRead(unread.split(',').map(Number)).catch((error) => noteFailure('export tasks: mark as read', error));
  }, [unread]);
  return tasks;
}

async function markRead(ids: readonly number[]): Promise<void> {
  for (let start = 0; start < ids.length; start += EXPORT_TASK_READ_BATCH_SIZE) {
    // 250 ids go out as 100, 100 and 50, one after another. A failed batch skips the rest and the
    // invalidation.
    const batch = ids.slice(start, start + EXPORT_TASK_READ_BATCH_SIZE);
    await apiClient.POST('/api/user/episode-export-tasks/read', { body: { ids: batch } });
  }
  await invalidateExportTaskSummaries();
}
