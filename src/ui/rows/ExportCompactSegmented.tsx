import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { AppPressable } from '../AppPressable';
import { AppText } from '../AppText';
import { shouldStackExportSegmented } from '../layout/narrowForms';
import { useTextScale } from '../textSize';
import { primitiveColors, typography } from '../theme';
import { useAppTheme } from '../ThemeProvider';

export type ExportChoiceProps<Value extends string> = {
  options: readonly { value: Value; label: string }[];
  value: Value;
  /** Also called when the selected segment is pressed again. */
  onChange: (value: Value) => void;
  disabled?: boolean;
  accessibilityLabel?: string;
};

export function ExportCompactSegmented<Value extends string>({
  options,
  value,
  onChange,
  disabled = false,
  accessibilityLabel,
}: ExportChoiceProps<Value>) {
  const { colors, isDark } = useAppTheme();
  const { width } = useWindowDimensions();
  const fontScale = useTextScale();
  const isStacked = shouldStackExportSegmented(width, fontScale);
  return (
    <View
      accessibilityLabel={accessibilityLabel}
      accessibilityRole="radiogroup"
      style={[
        styles.track,
        {
          backgroundColor: isDark ? colors.background : colors.cardSecondaryHover,
          borderColor: colors.border,
        },
        isStacked && styles.stackedTrack,
        disabled && styles.disabled,
      ]}
    >
      {options.map((option) => {
        const isSelected = option.value === value;
        return (
          <AppPressable
            accessibilityState={{ selected: isSelected }}
            disabled={disabled}
            hitSlop={isStacked ? STACKED_TOUCH_AREA : TOUCH_AREA}
            key={option.value}
            onPress={() => onChange(option.value)}
            style={({ pressed }) => [
              styles.segment,
              isSelected && [styles.raised, { backgroundColor: isDark ? colors.cardSecondaryHover : colors.card }],
              pressed && styles.pressed,
            ]}
          >
            <AppText
              color={isSelected ? 'default' : 'muted'}
              numberOfLines={isStacked ? undefined : 1}
              style={[styles.label, isSelected && styles.selectedLabel]}
              variant="caption"
            >
              {option.label}
            </AppText>
          </AppPressable>
        );
      })}
    </View>
  );
}

/** Makes the touch area of a segment 44 points high. Stacked segments get less, so that they do not overlap. */
const TOUCH_AREA = { bottom: 6, top: 6 };
const STACKED_TOUCH_AREA = { bottom: 1, top: 1 };

const styles = StyleSheet.create({
  track: {
    alignItems: 'center',
    borderRadius: 9,
    borderWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    gap: 2,
    padding: 3,
  },
  stackedTrack: { alignItems: 'stretch', flexDirection: 'column' },
  disabled: { opacity: 0.42 },
  segment: {
    alignItems: 'center',
    borderRadius: 6.5,
    justifyContent: 'center',
    minHeight: 32,
    paddingHorizontal: 10,
    paddingVertical: 5,
  },
  raised: { boxShadow: `0 1px 4px ${primitiveColors.ink}18` },
  pressed: { opacity: 0.68 },
  label: { fontSize: 12.5, lineHeight: 16, textAlign: 'center' },
  selectedLabel: { fontFamily: typography.semibold },
});
