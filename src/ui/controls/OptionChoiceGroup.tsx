/*
 * Shows options as rows of which one can be chosen, like radio buttons. The owner holds the
 * choice: a press reports the option's value, and the marked row changes when that value comes
 * back as a prop. The group and its rows carry the matching roles, so screen readers know them as
 * one set.
 */
import { StyleSheet, View } from 'react-native';
import { AppPressable } from '../AppPressable';
import { AppText } from '../AppText';
import { radii, spacing, typography } from '../theme';
import { useAppTheme } from '../ThemeProvider';
import { SelectionMark } from './SelectionMark';

/**
 * An owner can narrow `Value` to its own set of strings. The group itself works with plain strings
 * and reports a plain string.
 */
export type SelectOption<Value extends string = string> = {
  value: Value;
  label: string;
  /**
   * Missing and null both mean no second line. An empty string still draws one.
   */
  description?: string | null;
};

type OptionChoiceGroupProps = {
  /**
   * Each `value` must be different, since it is both the row's key and the sign of the selection.
   */
  options: readonly SelectOption[];
  /**
   * When it matches no option, no row is marked.
   */
  value: string;
  /** Also called when the selected row is pressed again. */
  onChange: (value: string) => void;
  /**
   * Blocks the presses of all rows at once; single options cannot be disabled.
   */
  disabled?: boolean;
  accessibilityLabel?: string;
};

export function OptionChoiceGroup({
  options,
  value,
  onChange,
  disabled = false,
  accessibilityLabel,
}: OptionChoiceGroupProps) {
  const { colors } = useAppTheme();
  return (
    <View
      accessibilityLabel={accessibilityLabel}
      accessibilityRole="radiogroup"
      style={[styles.group, disabled && styles.disabled]}
    >
      {options.map((option) => {
        // Decides the mark, the tinted background and the state for screen readers together, so
        // they cannot disagree.
        const isSelected = option.value === value;
        return (
          <AppPressable
            accessibilityRole="radio"
            accessibilityState={{ checked: isSelected }}
            disabled={disabled}
            key={option.value}
            onPress={() => onChange(option.value)}
            style={({ pressed }) => [
              styles.row,
              isSelected && { backgroundColor: colors.accentSoft },
              pressed && styles.pressed,
            ]}
          >
            <SelectionMark checked={isSelected} radio />
            <View style={styles.texts}>
              <AppText style={styles.label} variant="label">
                {option.label}
              </AppText>
              {option.description != null && (
                <AppText color="muted" variant="caption">
                  {option.description}
                </AppText>
              )}
            </View>
          </AppPressable>
        );
      })}
    </View>
  );
}

/**
 * `disabled` dims the group as a whole, so the rows need no dimmed look of their own. Rows are at
 * least 52 high and grow with a long description.
 */
const styles = StyleSheet.create({
  group: { gap: spacing.xs },
  disabled: { opacity: 0.48 },
  row: {
    alignItems: 'center',
    borderRadius: radii.sm,
    flexDirection: 'row',
    gap: spacing.md,
    minHeight: 52,
    padding: spacing.sm,
  },
  pressed: { opacity: 0.64 },
  texts: { flex: 1, gap: spacing.xxs },
  label: { fontFamily: typography.medium },
});
