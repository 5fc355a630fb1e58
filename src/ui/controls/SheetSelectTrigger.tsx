import ChevronDownIcon from 'lucide-react-native/icons/chevron-down';
import ChevronRightIcon from 'lucide-react-native/icons/chevron-right';
import SlidersIcon from 'lucide-react-native/icons/sliders-horizontal';
import { StyleSheet } from 'react-native';
import { AppPressable } from '../AppPressable';
import { AppText } from '../AppText';
import type { AppIcon } from '../icon';
import { radii, spacing, typography } from '../theme';
import { useAppTheme } from '../ThemeProvider';

type SheetSelectTriggerProps = {
  label: string;
  onPress: () => void;
  /** Nothing is chosen yet: the label is a placeholder. */
  muted?: boolean;
  icon?: AppIcon;
  /** The press opens a page, not a sheet. */
  drillIn?: boolean;
  surface?: 'secondary' | 'card';
  disabled?: boolean;
  accessibilityLabel?: string;
};

export function SheetSelectTrigger({
  label,
  onPress,
  muted = false,
  icon: Icon = SlidersIcon,
  drillIn = false,
  surface = 'secondary',
  disabled = false,
  accessibilityLabel,
}: SheetSelectTriggerProps) {
  const { colors } = useAppTheme();
  const Chevron = drillIn ? ChevronRightIcon : ChevronDownIcon;
  const look =
    surface === 'card'
      ? { backgroundColor: colors.card, borderColor: colors.border }
      : { backgroundColor: colors.cardSecondary, borderColor: 'transparent' };
  return (
    <AppPressable
      accessibilityLabel={accessibilityLabel}
      disabled={disabled}
      onPress={() => onPress()}
      style={({ pressed }) => [styles.row, look, pressed && styles.pressed, disabled && styles.disabled]}
    >
      <Icon color={colors.muted} size={17} />
      <AppText color={muted ? 'muted' : 'default'} fits={2} style={styles.label}>
        {label}
      </AppText>
      <Chevron color={colors.muted} size={16} />
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    alignSelf: 'stretch',
    borderRadius: radii.sm,
    borderWidth: 1,
    flexDirection: 'row',
    gap: spacing.xs,
    minHeight: 48,
    paddingHorizontal: spacing.sm,
    paddingVertical: spacing.xs,
  },
  pressed: { opacity: 0.64 },
  disabled: { opacity: 0.46 },
  label: { flex: 1, fontFamily: typography.medium },
});
