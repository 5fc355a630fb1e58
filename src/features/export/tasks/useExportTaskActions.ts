import { useCallback } from 'react';
import { apiClient } from '@/core/client/apiClient';
import { ApiError } from '@/core/client/apiError';
import type { ExportTask } from '@/core/client/records/exports';
import { useTranslation } from '@/locales/useTranslation';
import { useAlertDialog, useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useRunningTasks } from '@/ui/tasks/useRunningTasks';
import { useToast } from '@/ui/toast/ToastProvider';
import { invalidateExportTaskSummaries } from './exportTaskReads';

export type ExportTaskAction = 'retry' | 'cancel';

/** Repeats or cancels tasks. Each is busy until its row shows the new state. */
export function useExportTaskActions(refetch: () => Promise<unknown>) {
  const { t } = useTranslation();
  const toast = useToast();
  const alert = useAlertDialog();
  const confirm = useConfirmDialog();
  const { run, running } = useRunningTasks<number>();

  const act = useCallback(
    async (id: number, action: ExportTaskAction) => {
      const isSure = await confirm({
        title: t(`exportTasks.${action}ConfirmTitle`),
        description: t(`exportTasks.${action}ConfirmDescription`),
        confirmLabel: t(`exportTasks.actions.${action}`),
      });
      if (!isSure) return;
      await run(id, async () => {
        try {
          await apiClient.POST(`/api/user/episode-export-tasks/{taskId}/${action}`, {
            params: { path: { taskId: id } },
          });
          await refetch();
          void invalidateExportTaskSummaries();
          toast(t(action === 'retry' ? 'exportTasks.retryScheduled' : 'exportTasks.cancelled'));
        } catch (error) {
          const reason = error instanceof ApiError && error.status === 409 ? error.rawBody.trim() : '';
          alert({ title: reason || t('exportTasks.updateFailed') });
          void refetch();
        }
      });
    },
    [alert, confirm, refetch, run, t, toast],
  );
  const onAct = useCallback(({ id }: ExportTask, action: ExportTaskAction) => void act(id, action), [act]);
  return { onAct, running };
}
