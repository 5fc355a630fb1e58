import { StyleSheet, View } from 'react-native';
import CircleCheckIcon from 'lucide-react-native/icons/circle-check';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { SelectionMark } from '@/ui/controls/SelectionMark';
import { useActionsStacked } from '@/ui/layout/useActionsStacked';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type AssetChoiceProps = {
  label: string;
  description: string;
  checked: boolean;
  disabled: boolean;
  /** It is on the device already. */
  stored: boolean;
  onPress: () => void;
  testID?: string;
};

/** One thing of an episode that can be kept on the device. */
export function AssetChoice({ label, description, checked, disabled, stored, onPress, testID }: AssetChoiceProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const isStacked = useActionsStacked();
  const detail = stored ? t('downloads.storedOffline') : description;
  return (
    <AppPressable
      accessibilityHint={detail}
      accessibilityLabel={label}
      accessibilityRole="checkbox"
      accessibilityState={{ checked }}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        checked && { backgroundColor: colors.accentSoft },
        pressed && styles.pressed,
        disabled && styles.disabled,
      ]}
      testID={testID}
    >
      <SelectionMark checked={checked} />
      <View style={[styles.texts, isStacked && styles.stacked]}>
        <AppText style={!isStacked && styles.label} variant="label">
          {label}
        </AppText>
        <View style={[styles.detail, !isStacked && styles.detailBeside]}>
          <AppText color="muted" style={[styles.detailText, !isStacked && styles.right]} variant="caption">
            {detail}
          </AppText>
          {stored && <CircleCheckIcon color={colors.accent} size={16} />}
        </View>
      </View>
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    borderColor: 'transparent',
    borderRadius: radii.md,
    borderWidth: 1,
    flexDirection: 'row',
    gap: spacing.sm,
    minHeight: 60,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
  },
  pressed: { opacity: 0.7 },
  disabled: { opacity: 0.55 },
  texts: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: spacing.sm },
  /** With large text there is no room for both in one line. */
  stacked: { alignItems: 'flex-start', flexDirection: 'column', gap: 2 },
  label: { flexGrow: 1, flexShrink: 1 },
  detail: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, gap: 6 },
  detailBeside: { maxWidth: '65%' },
  detailText: { flexShrink: 1, fontFamily: typography.body },
  right: { textAlign: 'right' },
});
