import { StyleSheet } from 'react-native';
import { AppPressable } from '@/ui/AppPressable';
import type { AppIcon } from '@/ui/icon';
import { radii } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type QueueIconButtonProps = {
  icon: AppIcon;
  label: string;
  onPress: () => void;
  color?: string;
};

export function QueueIconButton({ icon: Icon, label, onPress, color }: QueueIconButtonProps) {
  const { colors } = useAppTheme();
  return (
    <AppPressable
      accessibilityLabel={label}
      hitSlop={6}
      onPress={onPress}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <Icon color={color ?? colors.foreground} size={18} />
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', borderRadius: radii.sm, height: 44, justifyContent: 'center', width: 44 },
  pressed: { opacity: 0.65 },
});
