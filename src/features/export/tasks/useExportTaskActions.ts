import { useCallback } from 'react';
import { apiClient } from '@/core/client/apiClient';
import { ApiError } from '@/core/client/apiError';
import { sendChange } from '@/core/client/lostAnswers';
import type { ExportTask } from '@/core/client/records/exports';
import { dropRows } from '@/core/client/usePages';
import { useTranslation } from '@/locales/useTranslation';
import { useAlertDialog, useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useAct } from '@/ui/tasks/useAct';
import { useToast } from '@/ui/toast/ToastProvider';
import { getExportTaskFilter } from '../exportTaskStatus';
import { invalidateExportTasks } from './exportTaskReads';

export type ExportTaskAction = 'retry' | 'cancel';

/** Repeats or cancels tasks. */
export function useExportTaskActions() {
  const { t } = useTranslation();
  const toast = useToast();
  const alert = useAlertDialog();
  const confirm = useConfirmDialog();
  const { act, running } = useAct<number>();

  const onAct = useCallback(
    ({ id }: ExportTask, action: ExportTaskAction) => {
      const send = async () => {
        const task = { params: { path: { taskId: id } } };
        await sendChange(
          () => apiClient.POST(`/api/user/episode-export-tasks/{taskId}/${action}`, task),
          async () => {
            const { status } = (await apiClient.GET('/api/user/episode-export-tasks/{taskId}', task)).data;
            return action === 'cancel' ? status === 'Cancelled' : getExportTaskFilter(status) === 'active';
          },
        );
        // A task that runs again or was cancelled belongs to another list.
        dropRows('/api/user/episode-export-tasks', (task) => task.id === id);
        void invalidateExportTasks();
        toast(t(action === 'retry' ? 'exportTasks.retryScheduled' : 'exportTasks.cancelled'));
      };
      const ask = () =>
        confirm({
          title: t(`exportTasks.${action}ConfirmTitle`),
          description: t(`exportTasks.${action}ConfirmDescription`),
          confirmLabel: t(`exportTasks.actions.${action}`),
        });
      const tell = (error: unknown) => {
        const reason = error instanceof ApiError && error.status === 409 ? error.rawBody.trim() : '';
        alert({ title: reason || t('exportTasks.updateFailed') });
        void invalidateExportTasks();
      };
      act(id, send, { ask, tell });
    },
    [act, alert, confirm, t, toast],
  );
  return { onAct, running };
}
