import { api } from '@/core/client/apiClient';
import { queryClient } from '@/core/client/queryClient';
import { getQueryKey, readAgain } from '@/core/client/queryKeys';

/** Where an episode is being sent by itself. */
export const exportTaskSummaryRead = (episodeId: string) =>
  api.queryOptions('get', '/api/user/episode-export-tasks/summary', { params: { query: { episodeId } } });

const summaries = getQueryKey('/api/user/episode-export-tasks/summary');

/** The number of unread tasks, and the tasks on every episode's page. */
export const invalidateExportTaskSummaries = () => readAgain(queryClient, summaries);

/** After a task was made or has ended: the lists and summaries on screen are read again. */
export const invalidateExportTasks = () =>
  readAgain(queryClient, getQueryKey('/api/user/episode-export-tasks'), summaries);
