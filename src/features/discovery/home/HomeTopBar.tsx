import { StyleSheet, View } from 'react-native';
import { Image } from 'expo-image';
import { useRouter } from 'expo-router';
import SettingsIcon from 'lucide-react-native/icons/settings-2';
import { useAuth } from '@/core/session/AuthProvider';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { HeaderCircleButton } from '@/ui/header/HeaderCircleButton';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/** The product's name. Signed in, also the button to choose Home's sections. */
export function HomeTopBar() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const router = useRouter();
  const isSignedIn = useAuth().user !== null;
  return (
    <View style={styles.bar}>
      <View style={styles.brand}>
        <View accessibilityLabel={t('home.brand')} accessibilityRole="image" accessible style={styles.name}>
          <Image source={require('../../../../assets/sonivex-mark.png')} style={styles.mark} />
          <Image
            contentFit="contain"
            source={require('../../../../assets/sonivex-wordmark.svg')}
            style={styles.wordmark}
            tintColor={colors.foreground}
          />
        </View>
        <AppText color="muted" variant="caption">
          {t('home.readingCompanion')}
        </AppText>
      </View>
      {isSignedIn && (
        <HeaderCircleButton
          accessibilityLabel={t('settings.customizeHome')}
          hitSlop={10}
          icon={SettingsIcon}
          onPress={() => router.push('/home-customize')}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { alignItems: 'center', flexDirection: 'row', gap: spacing.sm, justifyContent: 'space-between' },
  brand: { flexShrink: 1, gap: spacing.xxs },
  name: { alignItems: 'center', alignSelf: 'flex-start', flexDirection: 'row', gap: spacing.xs },
  mark: { borderRadius: 14, height: 28, width: 28 },
  wordmark: { height: 23, width: 118 },
});
