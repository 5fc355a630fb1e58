import { StyleSheet, View } from 'react-native';
import TriangleAlertIcon from 'lucide-react-native/icons/triangle-alert';
import { useTranslation } from '@/locales/useTranslation';
import { AppText, useLineHeight } from '@/ui/AppText';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/** Warns that the clip may not be what was heard. `pending`: the clip is still being made. */
export function ClipTimeWarning({ pending = false }: { pending?: boolean }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const firstLineHeight = useLineHeight({ variant: 'caption' });
  return (
    <View style={[styles.row, { backgroundColor: colors.cardSecondary }]}>
      <View style={[styles.icon, { height: firstLineHeight }]}>
        <TriangleAlertIcon color={colors.muted} size={16} />
      </View>
      <AppText color="muted" style={styles.text} variant="caption">
        {t(pending ? 'clips.timeMayBeInaccurate.detailPending' : 'clips.timeMayBeInaccurate.detail')}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  icon: { justifyContent: 'center' },
  row: { borderRadius: radii.md, flexDirection: 'row', gap: spacing.xs, padding: spacing.sm },
  text: { flex: 1 },
});
