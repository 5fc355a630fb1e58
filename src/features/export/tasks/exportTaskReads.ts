import { queryClient } from '@/core/client/queryClient';
import { getQueryKey } from '@/core/client/queryKeys';

const invalidate = (path: Parameters<typeof getQueryKey>[0]) =>
  queryClient.invalidateQueries({ queryKey: getQueryKey(path) });

/** The number of unread tasks, and the tasks on every episode's page. */
export const invalidateExportTaskSummaries = () => invalidate('/api/user/episode-export-tasks/summary');

/** After a task was made or has ended: the lists and summaries on screen are read again. */
export const invalidateExportTasks = () =>
  Promise.all([invalidate('/api/user/episode-export-tasks'), invalidateExportTaskSummaries()]);
