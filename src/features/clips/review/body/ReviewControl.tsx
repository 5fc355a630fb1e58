import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { AppPressable } from '@/ui/AppPressable';

type ReviewControlProps = {
  label: string;
  onPress: () => void;
  disabled?: boolean;
  /** A control that is disabled only for a moment keeps its look. */
  isDimmed?: boolean;
  testID: string;
  children: ReactNode;
};

/** A button beside the large play button. */
export function ReviewControl({ children, disabled, isDimmed = disabled, label, onPress, testID }: ReviewControlProps) {
  return (
    <AppPressable
      accessibilityLabel={label}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.control, pressed && styles.pressed, isDimmed && styles.dimmed]}
      testID={testID}
    >
      {children}
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  control: { alignItems: 'center', flexShrink: 1, height: 44, justifyContent: 'center', width: 48 },
  dimmed: { opacity: 0.28 },
  pressed: { opacity: 0.64 },
});
