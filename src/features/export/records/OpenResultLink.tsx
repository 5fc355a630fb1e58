import ArrowUpRightIcon from 'lucide-react-native/icons/arrow-up-right';
import { StyleSheet } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { openExportResult } from './openExportResult';
import type { ExportTargetLabel } from './useDescribeExportRecord';

type OpenResultLinkProps = { address: string; target: ExportTargetLabel; look?: 'strong' | 'muted' | 'icon' };

/** Leads to the page that an export has made. */
export function OpenResultLink({ address, target, look = 'strong' }: OpenResultLinkProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <AppPressable
      accessibilityLabel={t('exportRecords.openLabel', { target: t(`exportRecords.targets.${target}`) })}
      accessibilityRole="link"
      hitSlop={look === 'icon' ? 6 : 8}
      onPress={() => void openExportResult(address)}
      style={({ pressed }) => [styles.link, look === 'icon' && styles.icon, pressed && styles.pressed]}
    >
      {look !== 'icon' && (
        <AppText
          color={look === 'muted' ? 'muted' : 'default'}
          style={look === 'muted' ? styles.underlined : styles.strong}
          variant="caption"
        >
          {t('exportRecords.open')}
        </AppText>
      )}
      <ArrowUpRightIcon color={look === 'strong' ? colors.foreground : colors.muted} size={look === 'icon' ? 16 : 13} />
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  link: { alignItems: 'center', flexDirection: 'row', gap: 2 },
  icon: { height: 32, justifyContent: 'center', width: 32 },
  pressed: { opacity: 0.64 },
  strong: { fontFamily: typography.semibold },
  underlined: { textDecorationLine: 'underline' },
});
