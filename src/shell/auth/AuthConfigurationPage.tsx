import { StyleSheet } from 'react-native';
import { getMissingAuthConfiguration } from '@/core/runtimeConfig';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { BottomSheetScrollView } from '@/ui/sheet/BottomSheetBody';
import { spacing } from '@/ui/theme';

/** Lists the settings that the build lacks. Only developers ever see it. */
export function AuthConfigurationPage({ onBack }: { onBack: () => void }) {
  const { t } = useTranslation();
  return (
    <BottomSheetScrollView contentContainerStyle={styles.page} testID="screen-sign-in">
      <AppText accessibilityRole="header" variant="title">
        {t('auth.configurationTitle')}
      </AppText>
      <AppText color="muted">{t('auth.configurationDescription')}</AppText>
      <AppText color="muted" variant="caption">
        {getMissingAuthConfiguration().join(', ')}
      </AppText>
      <AppButton label={t('common.back')} onPress={onBack} variant="secondary" />
    </BottomSheetScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, gap: spacing.md, justifyContent: 'center', padding: spacing.lg },
});
