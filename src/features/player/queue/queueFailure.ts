import { useCallback } from 'react';
import { ScopeEndedError } from '@/core/scope';
import { useTranslation } from '@/locales/useTranslation';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';

/** The service's reason for a refusal, in words for the listener. */
export class QueueRefusal extends Error {
  override name = 'QueueRefusal';
}

/** Reports that a change of the queue failed. Shows the service's message only if it was written for users. */
export function useQueueFailure(): (failure: unknown) => void {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  return useCallback(
    (failure) => {
      if (failure instanceof ScopeEndedError) return;
      const isForListeners =
        failure instanceof QueueRefusal || (failure instanceof Error && failure.message.startsWith('Sonivex '));
      alert({
        title: t('queue.failedTitle'),
        description: isForListeners ? failure.message : t('queue.failedDescription'),
      });
    },
    [alert, t],
  );
}
