import type { ReactNode } from 'react';
import { useController, type Control, type FieldValues, type Path } from 'react-hook-form';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { AppTextInput, type AppTextInputProps } from '@/ui/AppTextInput';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type AuthTextFieldProps<Form extends FieldValues> = Omit<AppTextInputProps, 'value' | 'onChangeText'> & {
  control: Control<Form>;
  name: Path<Form>;
  label: string;
  /** The validation error; null until the form was checked. */
  errorMessage: string | null;
  /** Shown at the right of the label. */
  labelAccessory?: ReactNode;
  /** Shown over the right end of the input, 40 points wide. */
  inputAccessory?: ReactNode;
};

/** A labelled text field with its validation error, for the account's forms. */
export function AuthTextField<Form extends FieldValues>({
  control,
  name,
  label,
  errorMessage,
  labelAccessory,
  inputAccessory,
  style,
  ...input
}: AuthTextFieldProps<Form>) {
  const { colors } = useAppTheme();
  const {
    field: { ref, value, onBlur, onChange },
  } = useController({ control, name });
  return (
    <View style={styles.field}>
      <View style={styles.labelLine}>
        <AppText variant="label">{label}</AppText>
        {labelAccessory}
      </View>
      <View>
        <AppTextInput
          accessibilityHint={errorMessage ?? undefined}
          accessibilityLabel={errorMessage ? `${label}. ${errorMessage}` : label}
          invalid={errorMessage !== null}
          maxFontSizeMultiplier={2}
          onBlur={onBlur}
          onChangeText={onChange}
          ref={ref}
          style={[styles.input, inputAccessory != null && styles.inputWithAccessory, style]}
          value={value}
          {...input}
        />
        {inputAccessory != null && <View style={styles.accessory}>{inputAccessory}</View>}
      </View>
      {errorMessage && (
        <AppText
          accessibilityLiveRegion="polite"
          accessibilityRole="alert"
          style={{ color: colors.danger }}
          variant="caption"
        >
          {errorMessage}
        </AppText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  field: { gap: spacing.xs },
  labelLine: {
    alignItems: 'center',
    columnGap: spacing.sm,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
  },
  input: { borderRadius: radii.md, minHeight: 52, paddingHorizontal: spacing.md },
  inputWithAccessory: { paddingRight: 52 },
  accessory: { bottom: 0, justifyContent: 'center', position: 'absolute', right: 6, top: 0 },
});
