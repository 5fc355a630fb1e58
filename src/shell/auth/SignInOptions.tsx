import MailIcon from 'lucide-react-native/icons/mail';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { AppleIcon } from '@/ui/brand/AppleIcon';
import { GitHubIcon } from '@/ui/brand/GitHubIcon';
import { GoogleIcon } from '@/ui/brand/GoogleIcon';
import { AppButton, type AppButtonProps } from '@/ui/Button';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { SignIn, SignInProvider } from './useSignIn';

/** The ways to sign in. */
export function SignInOptions({ signIn }: { signIn: SignIn }) {
  const { t } = useTranslation();
  const { isBusy, showPage } = signIn;
  return (
    <>
      <View style={styles.providers}>
        <ProviderButton
          label={t('auth.google')}
          leadingAccessory={<GoogleIcon multicolor size={18} />}
          provider="google"
          signIn={signIn}
        />
        <ProviderButton icon={AppleIcon} label={t('auth.apple')} provider="apple" signIn={signIn} />
        <ProviderButton icon={GitHubIcon} label={t('auth.github')} provider="github" signIn={signIn} />
      </View>
      <Divider label={t('common.or')} />
      <View style={styles.email}>
        <AppButton
          disabled={isBusy}
          icon={MailIcon}
          label={t('auth.continueWithEmail')}
          onPress={() => showPage('email')}
          variant="secondary"
        />
        <AppButton
          disabled={isBusy}
          label={t('auth.signInWithPassword')}
          onPress={() => showPage('password')}
          variant="ghost"
        />
      </View>
    </>
  );
}

type ProviderButtonProps = AppButtonProps & { provider: SignInProvider; signIn: SignIn };

function ProviderButton({ provider, signIn, ...button }: ProviderButtonProps) {
  return (
    <AppButton
      disabled={signIn.isBusy}
      loading={signIn.busyKey === provider}
      onPress={() => void signIn.continueWith(provider)}
      variant="outline"
      {...button}
    />
  );
}

function Divider({ label }: { label: string }) {
  const { colors } = useAppTheme();
  const line = <View style={[styles.line, { backgroundColor: colors.border }]} />;
  return (
    <View style={styles.divider}>
      {line}
      <AppText color="muted" variant="caption">
        {label}
      </AppText>
      {line}
    </View>
  );
}

const styles = StyleSheet.create({
  providers: { gap: spacing.sm },
  email: { gap: spacing.xs },
  divider: { alignItems: 'center', flexDirection: 'row', gap: spacing.sm },
  line: { flex: 1, height: StyleSheet.hairlineWidth },
});
