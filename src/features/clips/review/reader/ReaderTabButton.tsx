import { StyleSheet } from 'react-native';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type ReaderTabButtonProps = { active: boolean; label: string; onPress: () => void; testID: string };

export function ReaderTabButton({ active, label, onPress, testID }: ReaderTabButtonProps) {
  const { colors } = useAppTheme();
  return (
    <AppPressable
      accessibilityRole="tab"
      accessibilityState={{ selected: active }}
      hitSlop={{ bottom: 8, top: 8 }}
      onPress={onPress}
      style={({ pressed }) => [styles.tab, active && { backgroundColor: colors.card }, pressed && styles.pressed]}
      testID={testID}
    >
      <AppText
        color={active ? 'default' : 'muted'}
        maxFontSizeMultiplier={1.2}
        fits={1}
        style={styles.label}
        variant="caption"
      >
        {label}
      </AppText>
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  label: { fontFamily: typography.semibold },
  pressed: { opacity: 0.64 },
  tab: {
    alignItems: 'center',
    borderRadius: 8,
    justifyContent: 'center',
    minHeight: 28,
    paddingHorizontal: spacing.sm,
  },
});
