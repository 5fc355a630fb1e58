import LockIcon from 'lucide-react-native/icons/lock-keyhole';
import { apiClient } from '@/core/client/apiClient';
import { useAuth } from '@/core/session/AuthProvider';
import { getAuthEmailSource } from '@/core/session/emailSource';
import { useTranslation } from '@/locales/useTranslation';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { SectionCard } from '@/ui/settings/SectionCard';
import { SettingsSection } from '@/ui/settings/SettingsSection';
import { useAct } from '@/ui/tasks/useAct';

/** A password is changed, or set for the first time, through a link in an e-mail. */
export function PasswordSection() {
  const { t } = useTranslation();
  const email = useAuth().user?.email;
  const alert = useAlertDialog();
  const { act, running } = useAct();

  const send = async () => {
    // The service knows the address of the account.
    const body = { email: '', source: getAuthEmailSource() };
    await apiClient.POST('/api/user/reset-password-email', { body });
    alert({ title: t('account.resetSentTitle'), description: t('account.resetSentDescription') });
  };
  return (
    <SettingsSection description={t('account.passwordDescription')} title={t('account.password')}>
      <SectionCard
        accessibilityLabel={t('account.resetPassword')}
        description={email && t('account.resetSentTo', { email })}
        divider={false}
        icon={LockIcon}
        iconTone="violet"
        loading={running.length > 0}
        onPress={() => act('send', send, { title: t('account.resetFailed') })}
        title={t('account.resetPassword')}
      />
    </SettingsSection>
  );
}
