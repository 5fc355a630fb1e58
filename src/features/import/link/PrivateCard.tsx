import LockIcon from 'lucide-react-native/icons/lock-keyhole';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { SwitchRow } from '@/ui/controls/SwitchRow';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type PrivateCardProps = { isPrivate: boolean; onChange: (isPrivate: boolean) => void };

export function PrivateCard({ isPrivate, onChange }: PrivateCardProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <SwitchRow
      description={t('import.privateDescription')}
      leading={
        <View style={[styles.tile, { backgroundColor: isPrivate ? colors.accentSoft : colors.cardSecondary }]}>
          <LockIcon color={isPrivate ? colors.accent : colors.muted} size={18} />
        </View>
      }
      onValueChange={onChange}
      style={[styles.card, { backgroundColor: colors.card, borderColor: colors.border }]}
      title={t('import.privateTitle')}
      value={isPrivate}
    />
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: radii.md, borderWidth: StyleSheet.hairlineWidth, gap: spacing.xs, padding: spacing.md },
  tile: { alignItems: 'center', borderRadius: 12, height: 38, justifyContent: 'center', width: 38 },
});
