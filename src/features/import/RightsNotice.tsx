import InfoIcon from 'lucide-react-native/icons/info';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/** Stands below both ways to import. */
export function RightsNotice() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <View style={styles.notice}>
      <InfoIcon color={colors.muted} size={15} style={styles.icon} />
      <AppText color="muted" style={styles.text} variant="caption">
        {t('import.rightsNotice')}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { flexDirection: 'row', gap: spacing.xs, paddingHorizontal: spacing.xxs },
  icon: { marginTop: 2 },
  text: { flex: 1 },
});
