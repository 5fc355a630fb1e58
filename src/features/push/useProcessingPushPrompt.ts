import { NavigationContext } from 'expo-router/react-navigation';
import { useCallback, useContext } from 'react';
import { useTranslation } from '@/locales/useTranslation';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { usePushNotifications } from './usePushNotifications';

/**
 * To be called once the service has taken an episode to process: offers to tell when it is ready. Who has left the page is
 * asked another time.
 */
export function useProcessingPushPrompt(): () => Promise<void> {
  const offerPermission = usePushNotifications()?.offerPermission;
  const confirm = useConfirmDialog();
  const navigation = useContext(NavigationContext);
  const { t } = useTranslation();
  return useCallback(async () => {
    if (navigation?.isFocused() === false) return;
    const explain = () =>
      confirm({
        title: t('notifications.explainTitle'),
        description: t('notifications.explainDescription'),
        confirmLabel: t('notifications.enable'),
        cancelLabel: t('notifications.maybeLater'),
      });
    // The episode is on its way, whatever becomes of the question.
    await offerPermission?.(explain).catch(() => undefined);
  }, [confirm, navigation, offerPermission, t]);
}
