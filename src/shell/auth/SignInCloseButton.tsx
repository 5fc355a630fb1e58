import { StyleSheet, View } from 'react-native';
import { BottomSheetCloseButton } from '@/ui/sheet/BottomSheetHeader';
import { useBottomSheetSideInsets } from '@/ui/sheet/sheetContext';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

export function SignInCloseButton({ disabled, onClose }: { disabled: boolean; onClose: () => void }) {
  const { colors } = useAppTheme();
  const { right } = useBottomSheetSideInsets();
  return (
    <View
      style={[
        styles.holder,
        { backgroundColor: colors.card, borderColor: colors.border, right: spacing.sm + right },
        disabled && styles.dimmed,
      ]}
    >
      <BottomSheetCloseButton onClose={() => !disabled && onClose()} />
    </View>
  );
}

const styles = StyleSheet.create({
  holder: {
    borderRadius: radii.pill,
    borderWidth: StyleSheet.hairlineWidth,
    position: 'absolute',
    top: spacing.sm,
    zIndex: 2,
  },
  dimmed: { opacity: 0.5 },
});
