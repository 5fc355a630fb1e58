import type { AppTextInputProps } from '@/ui/AppTextInput';
import type { Control } from 'react-hook-form';
import { AuthTextField } from './AuthTextField';
import type { ResetPasswordValues } from './resetPasswordForm';

type PasswordFieldProps = Pick<AppTextInputProps, 'onSubmitEditing' | 'returnKeyType' | 'style' | 'testID'> & {
  control: Control<ResetPasswordValues>;
  name: keyof ResetPasswordValues;
  label: string;
  errorMessage: string | null;
};

/** A field for a new password. */
export function PasswordField(props: PasswordFieldProps) {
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
