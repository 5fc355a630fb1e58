import { useRouter, type Href } from 'expo-router';
import type { ParseKeys } from 'i18next';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { Screen } from '@/ui/Screen';
import { spacing } from '@/ui/theme';

/** Stands for a page that this version doesn't have yet: its title and a way back. */
export function PlaceholderScreen({ title }: { title: ParseKeys }) {
  const { t } = useTranslation();
  const router = useRouter();
  const leave = () => (router.canGoBack() ? router.back() : router.replace('/' as Href));
  return (
    <Screen contentContainerStyle={styles.page} testID="placeholder-screen">
      <AppText accessibilityRole="header" variant="title">
        {t(title) as string}
      </AppText>
      <AppButton label={t('common.back')} onPress={leave} variant="secondary" />
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, justifyContent: 'center', alignItems: 'center', gap: spacing.md },
});
