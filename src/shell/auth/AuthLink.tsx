import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { spacing, type ThemeColors } from '@/ui/theme';

type AuthLinkProps = {
  label: string;
  color?: keyof ThemeColors;
  onPress: () => void;
  disabled?: boolean;
  busy?: boolean;
  icon?: ReactNode;
  underlined?: boolean;
  role?: 'button' | 'link';
  testID?: string;
};

/** Extends the touch area of a small line of text to 44 points. */
const TOUCH_AREA = { top: 13, right: 8, bottom: 13, left: 8 };

/** A line of text that can be pressed, for actions less important than a button. */
export function AuthLink({
  label,
  color = 'accent',
  onPress,
  disabled = false,
  busy = false,
  icon,
  underlined = false,
  role = 'button',
  testID,
}: AuthLinkProps) {
  return (
    <AppPressable
      accessibilityLabel={label}
      accessibilityRole={role}
      aria-busy={busy}
      disabled={disabled}
      hitSlop={TOUCH_AREA}
      onPress={onPress}
      style={({ pressed }) => [styles.link, (pressed || disabled) && styles.dimmed]}
      testID={testID}
    >
      {icon}
      <AppText color={color} style={[styles.label, underlined && styles.underlined]} variant="caption">
        {label}
      </AppText>
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  link: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, gap: spacing.xxs },
  label: { flexShrink: 1 },
  dimmed: { opacity: 0.5 },
  underlined: { textDecorationLine: 'underline' },
});
