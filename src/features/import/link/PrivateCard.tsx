import LockIcon from 'lucide-react-native/icons/lock-keyhole';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { AppSwitch } from '@/ui/controls/AppSwitch';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type PrivateCardProps = { isPrivate: boolean; onChange: (isPrivate: boolean) => void };

export function PrivateCard({ isPrivate, onChange }: PrivateCardProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    // The whole card changes it. To a screen reader, only the switch is a control.
    <Pressable
      accessible={false}
      focusable={false}
      onPress={() => onChange(!isPrivate)}
      style={[styles.card, { backgroundColor: colors.card, borderColor: colors.border }]}
    >
      <View style={[styles.tile, { backgroundColor: isPrivate ? colors.accentSoft : colors.cardSecondary }]}>
        <LockIcon color={isPrivate ? colors.accent : colors.muted} size={18} />
      </View>
      <View style={styles.texts}>
        <AppText style={styles.title} variant="label">
          {t('import.privateTitle')}
        </AppText>
        <AppText color="muted" variant="caption">
          {t('import.privateDescription')}
        </AppText>
      </View>
      <AppSwitch accessibilityLabel={t('import.privateTitle')} onValueChange={onChange} value={isPrivate} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    borderRadius: radii.md,
    borderWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    gap: spacing.sm,
    padding: spacing.md,
  },
  tile: { alignItems: 'center', borderRadius: 12, height: 38, justifyContent: 'center', width: 38 },
  texts: { flex: 1, gap: 2 },
  title: { fontFamily: typography.semibold },
});
