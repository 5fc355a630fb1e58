import { StyleSheet } from 'react-native';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import type { AppIcon } from '@/ui/icon';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type FileTileProps = { icon: AppIcon; label: string; hint: string; disabled: boolean; onPress: () => void };

/** A kind of file that an episode can become. */
export function FileTile({ icon: Icon, label, hint, disabled, onPress }: FileTileProps) {
  const { colors } = useAppTheme();
  return (
    <AppPressable
      accessibilityLabel={label}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.tile,
        { backgroundColor: colors.cardSecondary, borderColor: colors.border },
        disabled ? styles.disabled : pressed && styles.pressed,
      ]}
    >
      <Icon color={colors.foreground} size={22} />
      <AppText fits={1} style={styles.label} variant="label">
        {label}
      </AppText>
      <AppText color="muted" numberOfLines={1} variant="caption">
        {hint}
      </AppText>
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  tile: {
    alignItems: 'center',
    borderRadius: radii.md,
    borderWidth: StyleSheet.hairlineWidth,
    flexGrow: 1,
    gap: 2,
    justifyContent: 'center',
    minHeight: 84,
    paddingHorizontal: spacing.xxs,
    paddingVertical: spacing.xs,
  },
  label: { marginTop: spacing.xxs },
  disabled: { opacity: 0.42 },
  pressed: { opacity: 0.68 },
});
