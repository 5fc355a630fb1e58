import { StyleSheet } from 'react-native';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import type { AppIcon } from '@/ui/icon';
import { growth } from '@/ui/textSize';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

export type CompactActionButtonProps = {
  icon: AppIcon;
  label: string;
  onPress: () => void;
  /** The label by default. */
  accessibilityLabel?: string;
  /** By default, only the icon is visible. */
  showLabel?: boolean;
};

/** One of several actions in a row. */
export function CompactActionButton({
  icon: Icon,
  label,
  onPress,
  accessibilityLabel = label,
  showLabel = false,
}: CompactActionButtonProps) {
  const { colors } = useAppTheme();
  return (
    <AppPressable
      accessibilityLabel={accessibilityLabel}
      hitSlop={2}
      onPress={onPress}
      style={({ pressed }) => [styles.action, pressed && styles.pressed]}
    >
      <Icon color={colors.foreground} size={16} />
      {showLabel && (
        <AppText fits={1} style={styles.digits} variant="caption">
          {label}
        </AppText>
      )}
    </AppPressable>
  );
}

type CompactMenuItemProps = { icon: AppIcon; label: string; onPress: () => void; disabled?: boolean };

export const MENU_ITEM_HEIGHT = 42;

/** One of several entries below each other. */
export function CompactMenuItem({ icon: Icon, label, onPress, disabled = false }: CompactMenuItemProps) {
  const { colors } = useAppTheme();
  return (
    <AppPressable
      accessibilityLabel={label}
      accessibilityRole="menuitem"
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.item, pressed && styles.pressed, disabled && styles.disabled]}
    >
      <Icon color={colors.foreground} size={16} />
      <AppText maxFontSizeMultiplier={growth.half} fits={1} style={styles.fill} variant="caption">
        {label}
      </AppText>
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  action: {
    alignItems: 'center',
    borderRadius: radii.sm,
    flexDirection: 'row',
    gap: spacing.xxs,
    justifyContent: 'center',
    minHeight: 40,
    minWidth: 40,
    paddingHorizontal: spacing.xs,
  },
  digits: { fontVariant: ['tabular-nums'] },
  disabled: { opacity: 0.42 },
  fill: { flex: 1 },
  item: {
    alignItems: 'center',
    borderRadius: radii.sm,
    flexDirection: 'row',
    gap: spacing.sm,
    minHeight: MENU_ITEM_HEIGHT,
    paddingHorizontal: spacing.sm,
  },
  pressed: { opacity: 0.65 },
});
