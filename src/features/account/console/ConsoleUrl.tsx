import CheckIcon from 'lucide-react-native/icons/check';
import CopyIcon from 'lucide-react-native/icons/copy';
import { StyleSheet, View } from 'react-native';
import { runtimeConfig } from '@/core/runtimeConfig';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { useCopyText } from '@/ui/tasks/useCopyText';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

export const ENTERPRISE_CONSOLE_URL = `${runtimeConfig.apiUrl}/dashboard/ent/portal`;

/** The console's address, to be taken to another device. */
export function ConsoleUrl() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { copy, isCopied } = useCopyText(ENTERPRISE_CONSOLE_URL);
  return (
    <View style={styles.block}>
      <View style={[styles.address, { backgroundColor: colors.cardSecondary, borderColor: colors.border }]}>
        <AppText selectable style={styles.addressText} variant="caption">
          {ENTERPRISE_CONSOLE_URL}
        </AppText>
      </View>
      <AppButton
        icon={isCopied ? CheckIcon : CopyIcon}
        label={isCopied ? t('enterpriseConsole.copied') : t('enterpriseConsole.copyUrl')}
        onPress={copy}
        size="small"
        testID="enterprise-console-copy"
        variant="secondary"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: 'flex-start', gap: spacing.sm },
  address: { alignSelf: 'stretch', borderRadius: radii.sm, borderWidth: 1, padding: spacing.sm },
  addressText: { fontFamily: typography.mono, fontSize: 12, lineHeight: 18 },
});
