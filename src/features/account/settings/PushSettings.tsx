import { usePushNotifications } from '@/features/push/usePushNotifications';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { SettingsItem } from '@/ui/settings/SettingsItem';
import { SettingsSection } from '@/ui/settings/SettingsSection';
import { useAct } from '@/ui/tasks/useAct';

/** Whether this device gets push messages, and the way to change it. */
export function PushSettings() {
  const { t } = useTranslation();
  const { act } = useAct();
  const push = usePushNotifications();
  const permission = push?.permission ?? 'unavailable';
  const hasFailed = push?.registrationError === true;
  const label = hasFailed
    ? t('common.retry')
    : permission === 'undetermined'
      ? t('notifications.enable')
      : t('notifications.openSettings');
  return (
    <SettingsSection title={t('notifications.title')}>
      <SettingsItem description={t(`notifications.status.${permission}`)}>
        <AppButton
          disabled={permission === 'unavailable'}
          label={label}
          onPress={() => act('push', () => (hasFailed ? push.refresh() : push?.requestPermission()))}
          variant="outline"
        />
        {hasFailed && (
          <AppText color="muted" variant="caption">
            {t('notifications.registrationError')}
          </AppText>
        )}
      </SettingsItem>
    </SettingsSection>
  );
}
