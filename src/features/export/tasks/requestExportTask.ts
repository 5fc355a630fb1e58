import { apiClient } from '@/core/client/apiClient';
import { repeatIfLost } from '@/core/client/lostAnswers';
import type { NewExportTask } from '@/core/client/paths/exports';

/** Asks the service for an export that it runs by itself. For the same `requestId`, it gives the same task. */
export const requestExportTask = async (input: NewExportTask) =>
  (await repeatIfLost(() => apiClient.POST('/api/user/episode-export-tasks', { body: { input } }))).data;
