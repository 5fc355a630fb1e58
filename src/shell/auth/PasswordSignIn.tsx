import EyeIcon from 'lucide-react-native/icons/eye';
import EyeOffIcon from 'lucide-react-native/icons/eye-off';
import { StyleSheet } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppButton } from '@/ui/Button';
import { useAppTheme } from '@/ui/ThemeProvider';
import { AuthLink } from './AuthLink';
import { AuthTextField } from './AuthTextField';
import { EmailField } from './EmailField';
import { SignInPageHeading } from './SignInPageHeading';
import type { SignIn } from './useSignIn';

export function PasswordSignIn({ signIn }: { signIn: SignIn }) {
  const { t } = useTranslation();
  const { busyKey, form, isBusy, isPasswordShown } = signIn;
  const submit = () => void signIn.submitPassword();
  return (
    <>
      <SignInPageHeading
        description={t('auth.passwordSignInDescription')}
        signIn={signIn}
        title={t('auth.signInWithPassword')}
      />
      <EmailField
        onSubmitEditing={() => (form.getValues('password') ? submit() : form.setFocus('password'))}
        returnKeyType="next"
        signIn={signIn}
      />
      <AuthTextField
        autoCapitalize="none"
        autoComplete="current-password"
        control={form.control}
        errorMessage={form.formState.errors.password ? t('auth.passwordRequired') : null}
        inputAccessory={<PasswordToggle signIn={signIn} />}
        label={t('auth.password')}
        labelAccessory={
          <AuthLink
            busy={busyKey === 'forgot'}
            disabled={isBusy}
            label={t('auth.forgotPassword')}
            onPress={() => void signIn.sendPasswordReset()}
          />
        }
        name="password"
        onSubmitEditing={submit}
        placeholder={t('auth.passwordPlaceholder')}
        returnKeyType="go"
        secureTextEntry={!isPasswordShown}
        testID="auth-password"
      />
      <AppButton
        disabled={isBusy}
        label={t('common.signIn')}
        loading={busyKey === 'password'}
        onPress={submit}
        testID="auth-submit"
      />
    </>
  );
}

function PasswordToggle({ signIn: { isBusy, isPasswordShown, togglePassword } }: { signIn: SignIn }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const Icon = isPasswordShown ? EyeOffIcon : EyeIcon;
  return (
    <AppPressable
      accessibilityLabel={isPasswordShown ? t('auth.hidePassword') : t('auth.showPassword')}
      disabled={isBusy}
      hitSlop={2}
      onPress={togglePassword}
      style={styles.toggle}
      testID="auth-toggle-password"
    >
      <Icon color={colors.muted} size={18} />
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  toggle: { alignItems: 'center', height: 40, justifyContent: 'center', width: 40 },
});
