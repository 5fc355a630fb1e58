import { Image } from 'expo-image';
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '../AppText';
import { AppButton } from '../Button';
import { BackdropDrawing } from '../drawing/BackdropDrawing';
import { useDrawingId } from '../drawing/useDrawingId';
import { RadialGlow } from '../header/RadialGlow';
import { primitiveColors, radii, spacing, typography } from '../theme';
import { useAppTheme } from '../ThemeProvider';
import { useYouModal } from '../youModal';

type SignInPromptProps = { title?: string; description?: string };

/** Says what an account is good for, and leads to the sign-in. */
export function SignInPrompt({ title, description }: SignInPromptProps) {
  const { t } = useTranslation();
  const { colors, isDark } = useAppTheme();
  const router = useRouter();
  const youModal = useYouModal();

  // The sign-in screen cannot open over the modal. The modal closes first, and may ask before it does.
  const signIn = () => (youModal ? void youModal.dismissAndReplace('/sign-in') : router.push('/sign-in'));

  return (
    <View
      style={[
        styles.card,
        {
          backgroundColor: colors.card,
          borderColor: colors.border,
          boxShadow: `0 8px 20px ${isDark ? 'rgba(0, 0, 0, 0.28)' : 'rgba(23, 20, 29, 0.06)'}`,
        },
      ]}
    >
      <PromptWash />
      <View style={styles.mark}>
        <Image contentFit="cover" source={require('../../../assets/sonivex-mark.png')} style={styles.markImage} />
      </View>
      <View style={styles.texts}>
        <AppText accessibilityRole="header" style={styles.title} variant="label">
          {title ?? t('auth.signInTitle')}
        </AppText>
        {description !== undefined && (
          <AppText color="muted" style={styles.description}>
            {description}
          </AppText>
        )}
      </View>
      <AppButton label={t('common.signIn')} onPress={signIn} style={styles.button} />
    </View>
  );
}

function PromptWash() {
  const { isDark } = useAppTheme();
  const id = useDrawingId('sign-in-prompt');
  return (
    <BackdropDrawing style={styles.wash}>
      <RadialGlow
        color={isDark ? primitiveColors.violetDark : primitiveColors.violet}
        cx={0.5}
        cy={0}
        id={`${id}-accent`}
        middle={[0.62, 0.22]}
        peak={isDark ? 0.22 : 0.12}
        rx={0.78}
        ry={0.88}
      />
      <RadialGlow
        color={primitiveColors.amber}
        cx={0.88}
        cy={0.12}
        id={`${id}-warm`}
        peak={isDark ? 0.1 : 0.08}
        rx={0.58}
        ry={0.76}
      />
    </BackdropDrawing>
  );
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    alignSelf: 'center',
    borderRadius: radii.lg,
    borderWidth: 1,
    gap: spacing.sm,
    maxWidth: 460,
    overflow: 'hidden',
    padding: spacing.lg,
    paddingBottom: spacing.md,
    width: '100%',
  },
  wash: { height: 132 },
  mark: { borderRadius: 24, boxShadow: '0 6px 16px rgba(114, 87, 232, 0.22)' },
  markImage: { borderRadius: 24, height: 48, width: 48 },
  texts: { alignItems: 'center', gap: spacing.xxs },
  title: { fontFamily: typography.bold, fontSize: 17, letterSpacing: -0.25, lineHeight: 22, textAlign: 'center' },
  description: { maxWidth: 320, textAlign: 'center' },
  button: { alignSelf: 'stretch', marginTop: spacing.xxs },
});
