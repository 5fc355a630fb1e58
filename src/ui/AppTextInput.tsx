import { useState, type Ref } from 'react';
import { StyleSheet, TextInput, type TextInputProps } from 'react-native';
import { keepWords } from './keepWords';
import { radii, spacing, typography } from './theme';
import { useAppTheme } from './ThemeProvider';

export type AppTextInputProps = TextInputProps & {
  ref?: Ref<TextInput>;
  invalid?: boolean;
  /** If false, the field has no box. For a field on its own surface. */
  surface?: boolean;
};

export function AppTextInput({
  invalid = false,
  surface = true,
  autoComplete,
  autoCorrect,
  editable,
  onFocus,
  onBlur,
  placeholder,
  placeholderTextColor,
  selectionColor,
  style,
  ...props
}: AppTextInputProps) {
  const { colors } = useAppTheme();
  const [isFocused, setIsFocused] = useState(false);
  const isInvalid = invalid || StyleSheet.flatten(style)?.borderColor === colors.danger;
  const borderColor = isInvalid ? colors.danger : isFocused ? colors.accent : colors.border;
  return (
    <TextInput
      // On a phone on its side, the keyboard would cover the whole app with an editor of its own.
      disableFullscreenUI
      {...props}
      autoComplete={autoComplete}
      // A password that is shown is ordinary text for the keyboard. It would learn it.
      autoCorrect={autoCorrect ?? (autoComplete?.endsWith('-password') ? false : undefined)}
      editable={editable}
      // It breaks into lines like any text.
      placeholder={placeholder && props.multiline ? keepWords(placeholder) : placeholder}
      placeholderTextColor={placeholderTextColor ?? colors.muted}
      cursorColor={selectionColor ?? colors.accent}
      selectionHandleColor={selectionColor ?? colors.accent}
      // Android lays it behind the letters. In full strength they could hardly be read.
      selectionColor={selectionColor ?? `${colors.accent}40`}
      onFocus={(event) => {
        setIsFocused(true);
        onFocus?.(event);
      }}
      onBlur={(event) => {
        setIsFocused(false);
        onBlur?.(event);
      }}
      style={[
        styles.field,
        surface && styles.box,
        style,
        { color: colors.foreground, fontFamily: typography.body },
        surface && { backgroundColor: colors.cardSecondary, borderColor },
        editable === false && styles.dimmed,
      ]}
    />
  );
}

const styles = StyleSheet.create({
  box: {
    borderRadius: radii.sm,
    borderWidth: 1,
    fontSize: 16,
    minHeight: 48,
    paddingHorizontal: spacing.sm,
    paddingVertical: spacing.sm,
  },
  dimmed: { opacity: 0.42 },
  // The border shows the focus; a browser would draw its own ring around it.
  field: { outlineStyle: 'solid', outlineWidth: 0 },
});
