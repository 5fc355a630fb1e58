import { useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { growth } from '@/ui/textSize';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { OTP_CODE_LENGTH } from './useSignIn';

type OtpCodeInputProps = {
  label: string;
  /** The digits so far. */
  value: string;
  onChange: (digits: string) => void;
  onSubmit: () => void;
  disabled: boolean;
};

/** One cell for each digit. A nearly invisible field over the cells takes touches, keys and pasted text. */
export function OtpCodeInput({ label, value, onChange, onSubmit, disabled }: OtpCodeInputProps) {
  const [isFocused, setFocused] = useState(false);
  const activeCell = isFocused && !disabled ? Math.min(value.length, OTP_CODE_LENGTH - 1) : -1;
  return (
    <View>
      <View aria-hidden style={[styles.cells, disabled && styles.dimmed]}>
        {Array.from({ length: OTP_CODE_LENGTH }, (_, position) => (
          <Cell digit={value[position]} isActive={position === activeCell} key={position} />
        ))}
      </View>
      <TextInput
        accessibilityLabel={label}
        autoComplete="off"
        autoFocus
        caretHidden
        disableFullscreenUI
        editable={!disabled}
        inputMode="numeric"
        keyboardType="number-pad"
        maxFontSizeMultiplier={2}
        onBlur={() => setFocused(false)}
        onChangeText={(text) => onChange(text.replace(/\D/g, '').slice(0, OTP_CODE_LENGTH))}
        onFocus={() => setFocused(true)}
        onSubmitEditing={onSubmit}
        selectionColor="transparent"
        style={styles.input}
        testID="auth-email-code"
        value={value}
      />
    </View>
  );
}

function Cell({ digit, isActive }: { digit: string | undefined; isActive: boolean }) {
  const { colors } = useAppTheme();
  return (
    <View
      style={[
        styles.cell,
        {
          backgroundColor: digit || isActive ? colors.card : colors.cardSecondary,
          borderColor: isActive ? colors.accent : colors.border,
        },
        isActive && { boxShadow: `0 0 8px 2px ${colors.accentSoft}` },
      ]}
    >
      {digit ? (
        <AppText maxFontSizeMultiplier={growth.half} style={styles.digit}>
          {digit}
        </AppText>
      ) : (
        isActive && <View style={[styles.caret, { backgroundColor: colors.accent }]} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  cells: { flexDirection: 'row', gap: spacing.xs, pointerEvents: 'none' },
  dimmed: { opacity: 0.45 },
  cell: {
    alignItems: 'center',
    borderRadius: radii.md,
    borderWidth: 1.5,
    flex: 1,
    height: 52,
    justifyContent: 'center',
  },
  digit: { fontFamily: typography.bold, fontSize: 21, fontVariant: ['tabular-nums'], lineHeight: 26 },
  caret: { borderRadius: 1, height: 22, width: 2 },
  input: { bottom: 0, left: 0, opacity: 0.015, position: 'absolute', right: 0, top: 0 },
});
