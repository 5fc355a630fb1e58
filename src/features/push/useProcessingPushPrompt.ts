import { useCallback } from 'react';
import { useTranslation } from '@/locales/useTranslation';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { usePushNotifications } from './usePushNotifications';

/** To be called once the service has taken an episode to process: offers to tell when it is ready. */
export function useProcessingPushPrompt(): () => Promise<void> {
  const offerPermission = usePushNotifications()?.offerPermission;
  const confirm = useConfirmDialog();
  const { t } = useTranslation();
  return useCallback(async () => {
    const explain = () =>
      confirm({
        title: t('notifications.explainTitle'),
        description: t('notifications.explainDescription'),
        confirmLabel: t('notifications.enable'),
        cancelLabel: t('notifications.maybeLater'),
      });
    // The episode is on its way, whatever becomes of the question.
    await offerPermission?.(explain).catch(() => undefined);
  }, [confirm, offerPermission, t]);
}
