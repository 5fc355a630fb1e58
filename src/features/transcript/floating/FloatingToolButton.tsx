/*
 * Draws a round icon button for the floating tools, and a wrapper that fades a tool in and out.
 * The button keeps no state: its caller decides whether it is active or disabled. The wrapper
 * animates its own mounting and unmounting, so the caller has to add or remove the whole slot, not
 * just the child inside it.
 */
import type { ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated';
import { AppPressable } from '@/ui/AppPressable';
import type { AppIcon } from '@/ui/icon';
import { FLOATING_TOOL_BUTTON_SIZE } from '@/ui/layout/contentTools';
import { useAppMotion } from '@/ui/MotionProvider';
import { motion, radii } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type FloatingToolButtonProps = {
  icon: AppIcon;
  /**
   * Only the icon is drawn, so this is the button's name for a screen reader.
   */
  label: string;
  onPress: () => void;
  active?: boolean;
  disabled?: boolean;
};

/**
 * Later styles win, so `disabled` stands last and its opacity of 0.42 replaces the 0.65 of a
 * press.
 */
export function FloatingToolButton({
  icon: Icon,
  label,
  onPress,
  active = false,
  disabled = false,
}: FloatingToolButtonProps) {
  const { colors } = useAppTheme();
  return (
    <AppPressable
      accessibilityLabel={label}
      accessibilityState={{ selected: active }}
      disabled={disabled}
      hitSlop={2}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        active && { backgroundColor: colors.accentSoft },
        pressed && styles.pressed,
        disabled && styles.disabled,
      ]}
    >
      <Icon color={active ? colors.accent : colors.foreground} size={17} />
    </AppPressable>
  );
}

/** For a tool that comes and goes. */
export function FloatingToolSlot({ children }: { children: ReactElement }) {
  // With reduced motion both animations are undefined, and the tool appears and goes at once.
  const { reduceMotion } = useAppMotion();
  return (
    <Animated.View
      entering={reduceMotion ? undefined : FadeIn.duration(motion.fast)}
      exiting={reduceMotion ? undefined : FadeOut.duration(motion.fast)}
    >
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    borderRadius: radii.pill,
    height: FLOATING_TOOL_BUTTON_SIZE,
    justifyContent: 'center',
    width: FLOATING_TOOL_BUTTON_SIZE,
  },
  disabled: { opacity: 0.42 },
  pressed: { opacity: 0.65 },
});
