import type { ComponentType } from 'react';
import { StyleSheet, type AccessibilityState, type StyleProp, type ViewStyle } from 'react-native';
import { AppPressable } from '../AppPressable';
import { LoadingIndicator } from '../LoadingIndicator';
import { useAppTheme } from '../ThemeProvider';
import { NAV_CIRCLE_SIZE } from './detailTopNav';
import { useNeutralNavPill } from './neutralNavPill';

const HIT_TARGET = 44;
const HIT_SLOP = Math.ceil((HIT_TARGET - NAV_CIRCLE_SIZE) / 2);

type HeaderCircleButtonProps = {
  icon: ComponentType<{ color?: string; fill?: string; size?: number; strokeWidth?: number }>;
  iconSize?: number;
  iconStrokeWidth?: number;
  iconColor?: string;
  iconFill?: string;
  backgroundColor?: string;
  borderColor?: string;
  loading?: boolean;
  disabled?: boolean;
  /** The touch area around the button. Larger where no other button is near. */
  hitSlop?: number;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  accessibilityLabel?: string;
  accessibilityHint?: string;
  accessibilityState?: AccessibilityState;
};

/** The round button of every action that floats over a page's header. */
export function HeaderCircleButton({
  icon: Icon,
  iconSize = 17,
  iconStrokeWidth = 2,
  iconColor,
  iconFill = 'none',
  backgroundColor,
  borderColor,
  loading = false,
  disabled = false,
  hitSlop = HIT_SLOP,
  onPress,
  style,
  accessibilityState,
  ...props
}: HeaderCircleButtonProps) {
  const { colors } = useAppTheme();
  const pill = useNeutralNavPill();
  const isDisabled = disabled || loading;
  const color = iconColor ?? colors.foreground;
  return (
    <AppPressable
      {...props}
      accessibilityState={{
        ...accessibilityState,
        busy: loading || accessibilityState?.busy === true,
        disabled: isDisabled,
      }}
      disabled={isDisabled}
      hitSlop={hitSlop}
      onPress={() => onPress?.()}
      style={({ pressed }) => [
        styles.circle,
        { backgroundColor: backgroundColor ?? pill.background, borderColor: borderColor ?? pill.border },
        style,
        isDisabled ? styles.disabled : pressed && styles.pressed,
      ]}
    >
      {loading ? (
        <LoadingIndicator color={color} />
      ) : (
        <Icon color={color} fill={iconFill} size={iconSize} strokeWidth={iconStrokeWidth} />
      )}
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  circle: {
    alignItems: 'center',
    borderRadius: NAV_CIRCLE_SIZE / 2,
    borderWidth: StyleSheet.hairlineWidth,
    height: NAV_CIRCLE_SIZE,
    justifyContent: 'center',
    overflow: 'hidden',
    width: NAV_CIRCLE_SIZE,
  },
  disabled: { opacity: 0.48 },
  pressed: { opacity: 0.65 },
});
