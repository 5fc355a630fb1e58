import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { apiClient } from '@/core/client/apiClient';
import { ApiError } from '@/core/client/apiError';
import { sendChange } from '@/core/client/lostAnswers';
import { useAuth } from '@/core/session/AuthProvider';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { AppTextInput } from '@/ui/AppTextInput';
import { AppButton } from '@/ui/Button';
import { useAlertDialog, useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { SettingsItem } from '@/ui/settings/SettingsItem';
import { SettingsSection } from '@/ui/settings/SettingsSection';
import { useAct } from '@/ui/tasks/useAct';
import { spacing } from '@/ui/theme';

/** Deletes the account after the listener has typed its address and confirmed. */
export function AccountDeletionSection() {
  const { t } = useTranslation();
  const [isFormOpen, setFormOpen] = useState(false);
  return (
    <SettingsSection description={t('account.deleteDescription')} destructive title={t('account.dangerZone')}>
      <SettingsItem>
        {isFormOpen ? (
          <DeletionForm />
        ) : (
          <AppButton label={t('account.deleteAccount')} onPress={() => setFormOpen(true)} variant="secondary" />
        )}
      </SettingsItem>
    </SettingsSection>
  );
}

function DeletionForm() {
  const { t } = useTranslation();
  const email = useAuth().user?.email ?? '';
  const [typed, setTyped] = useState('');
  const { isDeleting, start } = useAccountDeletion(email);
  return (
    <View style={styles.form}>
      <AppText variant="label">{t('account.confirmEmail')}</AppText>
      <AppTextInput
        accessibilityLabel={t('account.confirmEmail')}
        autoCapitalize="none"
        autoComplete="off"
        autoCorrect={false}
        autoFocus
        editable={!isDeleting}
        keyboardType="email-address"
        onChangeText={setTyped}
        placeholder={email}
        value={typed}
      />
      <AppButton
        disabled={email === '' || typed !== email}
        label={t('account.deleteAccount')}
        loading={isDeleting}
        onPress={start}
        variant="secondary"
      />
    </View>
  );
}

function useAccountDeletion(email: string) {
  const { t } = useTranslation();
  const { forgetSession } = useAuth();
  const alert = useAlertDialog();
  const confirm = useConfirmDialog();
  const { act, running } = useAct();
  const deleteAccount = async () => {
    await sendChange(() => apiClient.DELETE('/api/user/delete', { params: { query: { email } } }), isGone);
    await forgetSession();
  };
  const ask = () =>
    confirm({
      title: t('account.deleteConfirmTitle'),
      description: t('account.deleteConfirmDescription'),
      confirmLabel: t('account.deleteAccount'),
      destructive: true,
    });
  const tell = (error: unknown) => {
    const isHeld = error instanceof ApiError && error.status === 409;
    alert({ title: t(isHeld ? 'account.deleteBlocked' : 'account.deleteFailed') });
  };
  return { isDeleting: running.length > 0, start: () => act('delete', deleteAccount, { ask, tell }) };
}

/** A 401 doesn't tell: any account gets it while its token can't be renewed. */
const isGone = () =>
  apiClient.GET('/api/user/profile').then(
    () => false,
    (error) => error instanceof ApiError && error.status === 404,
  );

const styles = StyleSheet.create({ form: { gap: spacing.sm } });
