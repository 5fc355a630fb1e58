import { useTranslation } from '@/locales/useTranslation';
import type { AppTextInputProps } from '@/ui/AppTextInput';
import { AuthTextField } from './AuthTextField';
import type { SignIn } from './useSignIn';

type EmailFieldProps = Pick<AppTextInputProps, 'onSubmitEditing' | 'returnKeyType'> & { signIn: SignIn };

export function EmailField({ signIn: { form }, ...input }: EmailFieldProps) {
  const { t } = useTranslation();
  return (
    <AuthTextField
      autoCapitalize="none"
      autoComplete="email"
      autoCorrect={false}
      control={form.control}
      errorMessage={form.formState.errors.email ? t('auth.invalidEmail') : null}
      inputMode="email"
      label={t('auth.email')}
      name="email"
      placeholder={t('auth.emailPlaceholder')}
      submitBehavior="submit"
      testID="auth-email"
      {...input}
    />
  );
}
