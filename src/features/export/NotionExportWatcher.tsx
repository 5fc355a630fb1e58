/*
 * Follows exports to Notion for the signed-in user and reports their outcome in a toast, without
 * drawing anything itself. The follower gets the clock, the app state and a way to read a task
 * from here, and calls back when exports end or have news.
 */
import { useEffect, useEffectEvent } from 'react';
import { apiClient } from '@/core/client/apiClient';
import type { ExportTask } from '@/core/client/records/exports';
import { systemClock } from '@/core/clock';
import { useAuth } from '@/core/session/AuthProvider';
import { useTranslation } from '@/locales/useTranslation';
import { getAppState, subscribeAppState } from '@/platform/appState';
import { useToast } from '@/ui/toast/ToastProvider';
import { getExportTaskFilter } from './exportTaskStatus';
import { invalidateExportRecords } from './records/exportRecords';
import { invalidateExportTasks } from './tasks/exportTaskReads';
import { followNotionExports } from './tasks/followNotionExports';

/** Tells the listener, on whatever screen, what became of an export to Notion. Mounted once. */
export function NotionExportWatcher() {
  const { t } = useTranslation();
  const toast = useToast();
  const userId = useAuth().user?.id ?? null;

  // An effect event sees the current toast and language without restarting the follower. A status
  // that is neither a success nor in need of attention passes silently.
  const tell = useEffectEvent((status: ExportTask['status']) => {
    if (status === 'Succeeded') toast(t('episodeExport.sentToNotionToast'));
    else if (getExportTaskFilter(status) === 'attention') toast(t('episodeExport.exportNeedsAttentionToast'));
  });

  useEffect(() => {
    // Signing out, or switching accounts, runs the cleanup that the follower returned; a new one
    // starts only for a user.
    if (userId === null) return;
    return followNotionExports({
      clock: systemClock,
      getAppState,
      subscribeAppState,
      readTask: async (taskId) =>
        (await apiClient.GET('/api/user/episode-export-tasks/{taskId}', { params: { path: { taskId } } })).data,
      // Both the export records and the task lists are refetched, since an ended export changes
      // either.
      onEnded: () => {
        void invalidateExportRecords();
        void invalidateExportTasks();
      },
      tell: (status) => tell(status),
    });
  }, [userId]);
  return null;
}
