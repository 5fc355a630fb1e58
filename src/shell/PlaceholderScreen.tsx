import { Image } from 'expo-image';
import { useRouter, useSegments } from 'expo-router';
import type { ParseKeys } from 'i18next';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { Screen } from '@/ui/Screen';
import { radii, spacing } from '@/ui/theme';

/** Shown for a page that is not built yet, with a way back. A tab needs none, since its tab bar is there. */
export function PlaceholderScreen({ title }: { title: ParseKeys }) {
  const { t } = useTranslation();
  const router = useRouter();
  const segments: readonly string[] = useSegments();
  const isTab = segments.some((segment) => segment === '(tabs)');
  const leave = () => (router.canGoBack() ? router.back() : router.replace('/'));
  return (
    <Screen contentContainerStyle={styles.page} testID="placeholder-screen">
      <Image source={require('../../assets/sonivex-mark.png')} style={styles.mark} />
      <View style={styles.words}>
        <AppText accessibilityRole="header" style={styles.centred} variant="title">
          {t(title) as string}
        </AppText>
        <AppText color="muted" style={styles.centred}>
          {t('diagnostics.notAvailable')}
        </AppText>
      </View>
      {!isTab && <AppButton label={t('common.back')} onPress={leave} variant="secondary" />}
    </Screen>
  );
}

const styles = StyleSheet.create({
  centred: { textAlign: 'center' },
  mark: { borderRadius: radii.md, height: 56, width: 56 },
  page: { alignItems: 'center', flexGrow: 1, gap: spacing.lg, justifyContent: 'center' },
  words: { gap: spacing.xxs },
});
