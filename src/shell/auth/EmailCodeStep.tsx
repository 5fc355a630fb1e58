import MailIcon from 'lucide-react-native/icons/mail';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { AuthLink } from './AuthLink';
import { OtpCodeInput } from './OtpCodeInput';
import { OTP_CODE_LENGTH, type SignIn } from './useSignIn';

export function EmailCodeStep({ codeEmail, signIn }: { codeEmail: string; signIn: SignIn }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { busyKey, code, isBusy, secondsToResend } = signIn;
  const verify = () => void signIn.verifyCode();
  return (
    <>
      <View style={[styles.address, { backgroundColor: colors.accentSoft }]}>
        <MailIcon color={colors.accent} size={14} />
        <AppText style={styles.addressText} variant="caption">
          {codeEmail}
        </AppText>
      </View>
      <View style={styles.code}>
        <AppText variant="label">{t('auth.emailCode')}</AppText>
        <OtpCodeInput
          disabled={isBusy}
          label={t('auth.emailCode')}
          onChange={signIn.setCode}
          onSubmit={verify}
          value={code}
        />
      </View>
      <View style={styles.links}>
        <AuthLink
          busy={busyKey === 'resend'}
          color={secondsToResend > 0 ? 'muted' : 'accent'}
          disabled={isBusy || secondsToResend > 0}
          label={secondsToResend > 0 ? t('auth.resendCodeIn', { seconds: secondsToResend }) : t('auth.resendCode')}
          onPress={() => void signIn.resendEmailLink()}
          testID="auth-resend-code"
        />
        <AuthLink
          color="muted"
          disabled={isBusy}
          label={t('auth.useAnotherEmail')}
          onPress={signIn.changeEmail}
          testID="auth-change-email"
        />
      </View>
      <AppButton
        disabled={isBusy || code.length !== OTP_CODE_LENGTH}
        label={t('auth.verifyEmailCode')}
        loading={busyKey === 'otp'}
        onPress={verify}
        testID="auth-verify-email-code"
      />
    </>
  );
}

const styles = StyleSheet.create({
  address: {
    alignItems: 'center',
    alignSelf: 'flex-start',
    borderRadius: radii.pill,
    flexDirection: 'row',
    gap: spacing.xs,
    maxWidth: '100%',
    paddingHorizontal: spacing.sm,
    paddingVertical: 6,
  },
  addressText: { flexShrink: 1 },
  code: { gap: spacing.xs },
  links: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm, justifyContent: 'space-between' },
});
