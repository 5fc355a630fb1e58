import { StyleSheet, View } from 'react-native';
import TriangleAlertIcon from 'lucide-react-native/icons/triangle-alert';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/** Warns that the clip may not be what was heard. `pending`: the clip is still being made. */
export function ClipTimeWarning({ pending = false }: { pending?: boolean }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <View style={[styles.row, { backgroundColor: colors.cardSecondary }]}>
      <TriangleAlertIcon color={colors.muted} size={16} />
      <AppText color="muted" style={styles.text} variant="caption">
        {t(pending ? 'clips.timeMayBeInaccurate.detailPending' : 'clips.timeMayBeInaccurate.detail')}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { borderRadius: radii.md, flexDirection: 'row', gap: spacing.xs, padding: spacing.sm },
  text: { flex: 1 },
});
