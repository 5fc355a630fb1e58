import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';
import { useAlertDialog } from './ConfirmDialogProvider';
import { getUserFacingMessage } from './getUserFacingMessage';

export type Attempt = (task: () => unknown, failure?: { title?: string; fallback?: string }) => Promise<void>;

/**
 * For what a button starts: runs it and, should it fail, says so. With `fallback` the notice tells the reason too, and
 * the fallback where the failure has no words for listeners.
 */
export function useAttempt(): Attempt {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  return useCallback(
    async (task, { title = t('common.loadError'), fallback } = {}) => {
      try {
        await task();
      } catch (error) {
        alert({ title, description: fallback === undefined ? undefined : getUserFacingMessage(error, fallback) });
      }
    },
    [alert, t],
  );
}
