import { zodResolver } from '@hookform/resolvers/zod';
import { useForm, type Control } from 'react-hook-form';
import { StyleSheet, View } from 'react-native';
import { apiClient } from '@/core/client/apiClient';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import type { AppTextInputProps } from '@/ui/AppTextInput';
import { AppButton } from '@/ui/Button';
import { useAlertDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { getUserFacingMessage } from '@/ui/dialogs/getUserFacingMessage';
import { useAct } from '@/ui/tasks/useAct';
import { spacing } from '@/ui/theme';
import { AuthTextField } from './AuthTextField';
import { PASSWORD_MISMATCH, resetPasswordSchema, type ResetPasswordValues } from './resetPasswordForm';

type NewPasswordFormProps = { email: string; token: string; onSaved: () => void };

export function NewPasswordForm({ email, token, onSaved }: NewPasswordFormProps) {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const { control, formState, handleSubmit, setFocus } = useForm<ResetPasswordValues>({
    defaultValues: { password: '', confirmPassword: '' },
    resolver: zodResolver(resetPasswordSchema),
  });
  const { password, confirmPassword } = formState.errors;
  const { act, running } = useAct();

  const save = handleSubmit(({ password: newPassword }) => {
    const body = { request: { email, newPassword, token }, type: 'recovery' } as const;
    act('save', () => apiClient.POST('/api/no-auth/reset-password', { body }).then(onSaved), {
      tell: (error) => alert({ title: getUserFacingMessage(error, t('auth.resetFailed')) }),
    });
  });

  return (
    <View style={styles.form}>
      <PasswordField
        control={control}
        errorMessage={password ? t('auth.passwordRules') : null}
        label={t('auth.newPassword')}
        name="password"
        onSubmitEditing={() => setFocus('confirmPassword')}
        returnKeyType="next"
        testID="reset-password"
      />
      <PasswordField
        control={control}
        errorMessage={
          confirmPassword
            ? t(confirmPassword.message === PASSWORD_MISMATCH ? 'auth.passwordMismatch' : 'auth.passwordRules')
            : null
        }
        label={t('auth.confirmPassword')}
        name="confirmPassword"
        onSubmitEditing={() => void save()}
        returnKeyType="done"
        testID="reset-confirm-password"
      />
      {!password && !confirmPassword && (
        <AppText color="muted" variant="caption">
          {t('auth.passwordRules')}
        </AppText>
      )}
      <AppButton
        label={t('auth.savePassword')}
        loading={running.length > 0}
        onPress={() => void save()}
        testID="reset-submit"
      />
    </View>
  );
}

type PasswordFieldProps = Pick<AppTextInputProps, 'onSubmitEditing' | 'returnKeyType' | 'style' | 'testID'> & {
  control: Control<ResetPasswordValues>;
  name: keyof ResetPasswordValues;
  label: string;
  errorMessage: string | null;
};

/** A field for a new password. */
function PasswordField(props: PasswordFieldProps) {
  return (
    <AuthTextField
      autoCapitalize="none"
      autoComplete="new-password"
      secureTextEntry
      submitBehavior="submit"
      {...props}
    />
  );
}

const styles = StyleSheet.create({ form: { gap: spacing.md } });
