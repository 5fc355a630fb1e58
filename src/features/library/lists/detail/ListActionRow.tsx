import { StyleSheet, View } from 'react-native';
import { AppButton, type AppButtonProps } from '@/ui/Button';
import { useWindowClass } from '@/ui/layout/environment';
import { getPrimaryActionLayout } from '@/ui/layout/narrowForms';
import { useActionsStacked } from '@/ui/layout/useActionsStacked';
import { ButtonBlock, PrimaryBlock } from '@/ui/skeleton/placeholderParts';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type Action = Pick<AppButtonProps, 'disabled' | 'icon' | 'iconFilled' | 'label' | 'loading' | 'onPress'>;

/** What the page of a list is there for, under its name. */
export function ListActionRow({ primary, secondary }: { primary: Action; secondary?: Action }) {
  const { colors } = useAppTheme();
  const windowClass = useWindowClass();
  const isStacked = useActionsStacked();
  const { icon: SecondaryIcon, ...other } = secondary ?? {};
  return (
    <View style={[styles.row, isStacked && styles.stack]}>
      <AppButton
        {...primary}
        iconSize={primary.iconFilled ? 15 : 16}
        labelLines={isStacked ? undefined : 1}
        style={!isStacked && [getPrimaryActionLayout(windowClass), windowClass === 'compact' && styles.tight]}
      />
      {secondary && (
        <AppButton
          {...other}
          label={secondary.label}
          labelLines={isStacked ? undefined : 1}
          leadingAccessory={SecondaryIcon && <SecondaryIcon color={colors.accent} size={16} />}
          style={styles.secondary}
          variant="outline"
        />
      )}
    </View>
  );
}

export function ListActionRowSkeleton() {
  const isStacked = useActionsStacked();
  return (
    <View style={[styles.row, isStacked && styles.stack]}>
      <PrimaryBlock isStacked={isStacked} />
      <ButtonBlock width={isStacked ? '100%' : 120} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.xs, pointerEvents: 'box-none' },
  stack: { flexDirection: 'column' },
  tight: { paddingHorizontal: spacing.xs },
  secondary: { flexShrink: 0, paddingHorizontal: 14 },
});
