import { useAuth } from '@/core/session/AuthProvider';
import { useSettings } from '@/core/settings/SettingsProvider';
import { useTranslation } from '@/locales/useTranslation';
import { AppText, type AppTextProps } from '@/ui/AppText';

/** Says why the account's settings can't be changed now, if that is so. */
export function AccountSettingsUnavailable({ style }: Pick<AppTextProps, 'style'>) {
  const { t } = useTranslation();
  const signedIn = useAuth().user !== null;
  const { loading, synced } = useSettings();
  if (!signedIn || loading || synced) return null;
  return (
    <AppText color="muted" style={style} testID="account-settings-unavailable" variant="caption">
      {t('settings.accountSettingsUnavailable')}
    </AppText>
  );
}
