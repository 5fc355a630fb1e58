import { useCallback } from 'react';
import { ScopeEndedError } from '@/core/scope';
import { useTranslation } from '@/locales/useTranslation';
import { useAlertDialog } from '../dialogs/ConfirmDialogProvider';
import { getUserFacingMessage } from '../dialogs/getUserFacingMessage';

type Attempt = (task: () => unknown, failure?: { title?: string; fallback?: string }) => Promise<void>;

/**
 * Runs what a button starts and shows a notice if it fails. With `fallback` the notice also gives the reason, or the
 * fallback if the error has no text for users. A task that gave way to something newer has not failed.
 */
export function useAttempt(): Attempt {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  return useCallback(
    async (task, { title = t('common.loadError'), fallback } = {}) => {
      try {
        await task();
      } catch (error) {
        if (error instanceof ScopeEndedError) return;
        alert({ title, description: fallback === undefined ? undefined : getUserFacingMessage(error, fallback) });
      }
    },
    [alert, t],
  );
}
