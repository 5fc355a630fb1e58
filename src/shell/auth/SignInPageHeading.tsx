import ChevronLeftIcon from 'lucide-react-native/icons/chevron-left';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { AuthLink } from './AuthLink';
import type { SignIn } from './useSignIn';

type SignInPageHeadingProps = { signIn: SignIn; title: string; description: string };

/** The back button to the sign-in options, with the title and description of this page. */
export function SignInPageHeading({ signIn, title, description }: SignInPageHeadingProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <>
      <AuthLink
        color="muted"
        disabled={signIn.isBusy}
        icon={<ChevronLeftIcon color={colors.muted} size={16} />}
        label={t('auth.backToOptions')}
        onPress={signIn.backToOptions}
      />
      <View style={styles.heading}>
        <AppText accessibilityRole="header" variant="title">
          {title}
        </AppText>
        <AppText color="muted" textBreakStrategy="balanced">
          {description}
        </AppText>
      </View>
    </>
  );
}

const styles = StyleSheet.create({ heading: { gap: spacing.xxs } });
