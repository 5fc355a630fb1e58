import { useTranslation } from '@/locales/useTranslation';
import { AppButton } from '@/ui/Button';
import { EmailCodeStep } from './EmailCodeStep';
import { EmailField } from './EmailField';
import { SignInPageHeading } from './SignInPageHeading';
import type { SignIn } from './useSignIn';

/** Sends a link and a code to the listener's address, then takes the code. */
export function EmailSignIn({ signIn }: { signIn: SignIn }) {
  const { t } = useTranslation();
  const send = () => void signIn.sendEmailLink();
  if (signIn.codeEmail !== null) {
    return (
      <>
        <SignInPageHeading description={t('auth.otpSentPrompt')} signIn={signIn} title={t('auth.resetSentTitle')} />
        <EmailCodeStep codeEmail={signIn.codeEmail} signIn={signIn} />
      </>
    );
  }
  return (
    <>
      <SignInPageHeading
        description={t('auth.emailSignInDescription')}
        signIn={signIn}
        title={t('auth.emailSignInTitle')}
      />
      <EmailField onSubmitEditing={send} returnKeyType="send" signIn={signIn} />
      <AppButton
        disabled={signIn.isBusy}
        label={t('auth.magicLink')}
        loading={signIn.busyKey === 'magic'}
        onPress={send}
      />
    </>
  );
}
