import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { SwitchArea } from '@/ui/controls/SwitchRow';
import type { AppIcon } from '@/ui/icon';
import { spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type RowTextProps = {
  icon: AppIcon;
  iconColor?: string;
  label: string;
  /** A line below the label. */
  description?: string;
  destructive?: boolean;
  /** At the end of the row. */
  children?: ReactNode;
};

type GroupActionRowProps = RowTextProps & { onPress: () => void; disabled?: boolean };

/** One action of a page of the queue's sheet; several stand in a `ButtonGroup`. */
export function GroupActionRow({ onPress, disabled = false, ...text }: GroupActionRowProps) {
  const { colors } = useAppTheme();
  const background = text.destructive ? `${colors.danger}0A` : colors.cardSecondary;
  return (
    <AppPressable
      accessibilityLabel={text.label}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        { backgroundColor: background },
        pressed && styles.pressed,
        disabled && styles.disabled,
      ]}
    >
      <RowText {...text} />
    </AppPressable>
  );
}

type GroupSwitchRowProps = Omit<RowTextProps, 'children' | 'destructive'> & {
  disabled?: boolean;
  onValueChange: (next: boolean) => void;
  value: boolean;
};

/** The same row with a switch. */
export function GroupSwitchRow({ disabled, onValueChange, value, ...text }: GroupSwitchRowProps) {
  const { colors } = useAppTheme();
  return (
    <SwitchArea
      accessibilityLabel={text.label}
      disabled={disabled}
      onValueChange={onValueChange}
      style={[styles.row, { backgroundColor: colors.cardSecondary }]}
      value={value}
    >
      <RowText {...text} />
    </SwitchArea>
  );
}

function RowText({ icon: Icon, iconColor, label, description, destructive = false, children }: RowTextProps) {
  const { colors } = useAppTheme();
  return (
    <>
      <Icon color={destructive ? colors.danger : (iconColor ?? colors.muted)} size={20} />
      <View style={styles.texts}>
        <AppText color={destructive ? 'danger' : 'default'} style={styles.label} variant="label">
          {label}
        </AppText>
        {description !== undefined && (
          <AppText color="muted" style={styles.description} variant="caption">
            {description}
          </AppText>
        )}
      </View>
      {children}
    </>
  );
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: spacing.sm,
    minHeight: 54,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
  },
  pressed: { opacity: 0.65 },
  disabled: { opacity: 0.38 },
  texts: { flex: 1, gap: 2 },
  label: { fontFamily: typography.medium },
  description: { fontFamily: typography.body },
});
