import type { ReactNode, Ref } from 'react';
import { StyleSheet, View, type PressableProps } from 'react-native';
import Animated from 'react-native-reanimated';
import { selectionAsync } from 'expo-haptics';
import { AppPressable } from './AppPressable';
import { AppText } from './AppText';
import {
  buttonSizes,
  getVariantLook,
  ghostTouchArea,
  type AppButtonSize,
  type AppButtonVariant,
  type VariantLook,
} from './buttonLook';
import type { AppIcon } from './icon';
import { LoadingIndicator } from './LoadingIndicator';
import { useAppMotion } from './MotionProvider';
import { spacing } from './theme';
import { useAppTheme } from './ThemeProvider';
import { usePressMotion } from './usePressMotion';

export type { AppButtonSize, AppButtonVariant };

export type AppButtonProps = Omit<PressableProps, 'children'> & {
  ref?: Ref<View>;
  label: string;
  /** Drawn in place of the label, which keeps its space and stays the accessible name. */
  labelContent?: ReactNode;
  /** The label may take so many lines, then its letters get smaller. */
  labelLines?: number;
  icon?: AppIcon;
  iconFilled?: boolean;
  iconSize?: number;
  iconOnly?: boolean;
  /** Places the icon after the label. */
  iconAtEnd?: boolean;
  /** Drawn in place of the icon. */
  leadingAccessory?: ReactNode;
  variant?: AppButtonVariant;
  size?: AppButtonSize;
  loading?: boolean;
  /** Looks disabled but reacts to a press, so that it can say why it cannot run now. */
  unavailable?: boolean;
  active?: boolean;
  animate?: boolean;
};

export function AppButton({
  label,
  labelContent,
  labelLines = 3,
  icon: Icon,
  iconFilled = false,
  iconSize = 18,
  iconOnly = false,
  iconAtEnd = false,
  leadingAccessory,
  variant = 'primary',
  size = 'default',
  loading = false,
  disabled,
  unavailable = false,
  active = true,
  animate = true,
  onPress,
  onPressIn,
  onPressOut,
  accessibilityLabel = label,
  accessibilityState,
  style,
  ...props
}: AppButtonProps) {
  const { colors, isDark } = useAppTheme();
  const { reduceMotion } = useAppMotion();
  const look = getVariantLook(variant, colors, isDark);
  const { radius, side, surfaceInset, touchArea } = buttonSizes[size];
  const isBlocked = disabled === true || loading;
  const isDimmed = isBlocked || unavailable;
  const motion = usePressMotion({
    isResponsive: active && !isBlocked,
    isMoving: animate && !reduceMotion,
    shadowAlpha: !look.isFilled ? '00' : isDark ? '30' : '14',
    overlayOpacity: look.pressed?.opacity ?? 0,
  });

  return (
    <AppPressable
      {...props}
      accessibilityLabel={accessibilityLabel}
      accessibilityState={{
        ...accessibilityState,
        busy: loading || accessibilityState?.busy === true,
        disabled: isDimmed || accessibilityState?.disabled,
      }}
      disabled={isBlocked}
      onPress={(event) => {
        selectionAsync().catch(() => {});
        onPress?.(event);
      }}
      onPressIn={(event) => {
        motion.pressIn();
        onPressIn?.(event);
      }}
      onPressOut={(event) => {
        motion.pressOut();
        onPressOut?.(event);
      }}
      style={(state) => [
        styles.touchArea,
        variant === 'ghost' && !iconOnly && ghostTouchArea,
        touchArea,
        { borderRadius: radius },
        iconOnly && { paddingHorizontal: 0, width: side },
        isDimmed && styles.dimmed,
        typeof style === 'function' ? style(state) : style,
      ]}
    >
      <ButtonSurface inset={surfaceInset} look={look} motion={motion.styles} radius={radius} />
      <Animated.View
        aria-hidden={loading}
        style={[styles.content, iconAtEnd && styles.reversed, loading && styles.invisible, motion.styles.sinking]}
      >
        {leadingAccessory ??
          (Icon && <Icon color={look.content} fill={iconFilled ? look.content : 'none'} size={iconSize} />)}
        {!iconOnly && <ButtonLabel color={look.content} label={label} lines={labelLines} replacement={labelContent} />}
      </Animated.View>
      {loading && (
        <View style={[styles.fill, styles.centred]}>
          <LoadingIndicator color={look.content} />
        </View>
      )}
    </AppPressable>
  );
}

type ButtonSurfaceProps = {
  look: VariantLook;
  motion: ReturnType<typeof usePressMotion>['styles'];
  radius: number;
  /** Above and below, where only the touch area goes on. */
  inset: number;
};

/** What is seen of the button behind its label. */
function ButtonSurface({ look, motion, radius: borderRadius, inset }: ButtonSurfaceProps) {
  return (
    <Animated.View
      style={[
        styles.surface,
        { backgroundColor: look.background, borderRadius, bottom: inset, top: inset },
        motion.surface,
      ]}
      testID="button-surface"
    >
      {look.border && <View style={[styles.fill, styles.outline, { borderColor: look.border, borderRadius }]} />}
      {look.pressed && (
        <Animated.View
          aria-hidden
          style={[styles.fill, { backgroundColor: look.pressed.color, borderRadius }, motion.overlay]}
          testID="button-press-overlay"
        />
      )}
    </Animated.View>
  );
}

type ButtonLabelProps = {
  label: string;
  color: string;
  lines: number;
  /** Drawn over the label's space. */
  replacement: ReactNode;
};

function ButtonLabel({ label, color, lines, replacement }: ButtonLabelProps) {
  const isReplaced = replacement != null;
  return (
    <View style={styles.labelBox}>
      <AppText
        aria-hidden={isReplaced}
        fits={lines}
        style={[styles.label, { color }, isReplaced && styles.invisible]}
        variant="label"
      >
        {label}
      </AppText>
      {isReplaced && <View style={[styles.fill, styles.centred]}>{replacement}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
  content: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: spacing.xs,
    justifyContent: 'center',
    maxWidth: '100%',
  },
  dimmed: { opacity: 0.46 },
  fill: { bottom: 0, left: 0, pointerEvents: 'none', position: 'absolute', right: 0, top: 0 },
  invisible: { opacity: 0 },
  label: { textAlign: 'center' },
  labelBox: { flexShrink: 1, minWidth: 0 },
  outline: { borderWidth: 1 },
  reversed: { flexDirection: 'row-reverse' },
  surface: { left: 0, pointerEvents: 'none', position: 'absolute', right: 0 },
  touchArea: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 48,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
  },
});
