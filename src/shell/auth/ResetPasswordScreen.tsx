import { useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { readLinkParam } from '@/core/links/readLinkParam';
import { useTranslation } from '@/locales/useTranslation';
import { usePageParams } from '@/navigation/usePageParams';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { AboveKeyboard } from '@/ui/keyboard/AboveKeyboard';
import { Screen } from '@/ui/Screen';
import { spacing } from '@/ui/theme';
import { NewPasswordForm } from './NewPasswordForm';

export function ResetPasswordRoute() {
  const { email, token } = usePageParams();
  return <ResetPasswordScreen email={readLinkParam(email)} token={readLinkParam(token)} />;
}

/** Where the link of a reset e-mail leads: the listener chooses a new password, then signs in with it. */
function ResetPasswordScreen({ email, token }: { email: string | null; token: string | null }) {
  const { t } = useTranslation();
  const [isSaved, setSaved] = useState(false);

  // The service refuses a new password without both values. Say so before the listener types one.
  if (!email || !token) {
    return (
      <Screen contentContainerStyle={styles.page}>
        <QueryFeedback error message={t('auth.invalidResetLink')} />
        <SignInButton />
      </Screen>
    );
  }
  if (isSaved) {
    return (
      <Screen contentContainerStyle={styles.page}>
        <Heading description={t('auth.passwordResetDescription')} title={t('auth.passwordResetTitle')} />
        <SignInButton />
      </Screen>
    );
  }
  return (
    <AboveKeyboard>
      <Screen contentContainerStyle={styles.page}>
        <Heading description={t('auth.choosePasswordDescription')} title={t('auth.choosePasswordTitle')} />
        <NewPasswordForm email={email} onSaved={() => setSaved(true)} token={token} />
      </Screen>
    </AboveKeyboard>
  );
}

function Heading({ title, description }: { title: string; description: string }) {
  return (
    <View style={styles.heading}>
      <AppText accessibilityRole="header" variant="display">
        {title}
      </AppText>
      <AppText color="muted" textBreakStrategy="balanced">
        {description}
      </AppText>
    </View>
  );
}

function SignInButton() {
  const { t } = useTranslation();
  const router = useRouter();
  return <AppButton label={t('common.signIn')} onPress={() => router.replace('/sign-in')} />;
}

const styles = StyleSheet.create({
  page: {
    alignSelf: 'center',
    gap: spacing.lg,
    maxWidth: 480 + 2 * spacing.lg,
    paddingHorizontal: spacing.lg,
    width: '100%',
  },
  heading: { gap: spacing.xs },
});
