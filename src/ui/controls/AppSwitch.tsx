/*
 * A switch that its owner controls. A press gives a short haptic tick and reports the opposite
 * value; the thumb does not move until the new `value` comes back as a prop. Two shared values
 * drive the drawing: `progress` runs from 0 to 1 for position and colours, and `press` widens the
 * thumb under the finger. With reduced motion both jump to their target without a visible run.
 */
import { selectionAsync } from 'expo-haptics';
import { useEffect } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import Animated, { interpolateColor, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { AppPressable } from '../AppPressable';
import { useAppMotion } from '../MotionProvider';
import { Skeleton } from '../skeleton/Skeleton';
import { motion, primitiveColors, radii } from '../theme';
import { useAppTheme } from '../ThemeProvider';

const TOUCH_WIDTH = 55;
const TRACK_WIDTH = 48;
const TRACK_INSET = 3;
const THUMB = 24;
/**
 * The way of the thumb between the two insets: 48 - 2 * 3 - 24 = 18.
 */
const TRAVEL = TRACK_WIDTH - 2 * TRACK_INSET - THUMB;
const PRESS_DURATION = 200;

export type AppSwitchProps = {
  value?: boolean;
  onValueChange?: (next: boolean) => void;
  disabled?: boolean;
  accessibilityLabel?: string;
  accessibilityHint?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** Shows `value` and keeps no state. It moves when the owner changes `value`. */
export function AppSwitch({ value = false, onValueChange, disabled = false, style, ...props }: AppSwitchProps) {
  const { baseColors, colors } = useAppTheme();
  const { reduceMotion } = useAppMotion();
  // Starts at the current value, so a switch that is on does not slide there when it first
  // appears.
  const progress = useSharedValue(value ? 1 : 0);
  const press = useSharedValue(0);

  // The one place that moves the thumb. If the owner refuses a change, `value` stays the same and
  // so does the thumb.
  useEffect(() => {
    progress.set(withTiming(value ? 1 : 0, { duration: reduceMotion ? 0 : motion.fast }));
  }, [progress, value, reduceMotion]);

  const pressTo = (pressed: 0 | 1) => press.set(withTiming(pressed, { duration: reduceMotion ? 0 : PRESS_DURATION }));

  // Taken out of `colors` so that the animated style captures two strings and not the whole
  // object.
  const { border, accent } = colors;
  const track = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(progress.get(), [0, 1], [border, accent]),
  }));
  // In a cover's colours the track may be as light as the thumb.
  const thumbColor = baseColors ? colors.background : primitiveColors.paper;
  // At rest the scale is 1. Fully pressed it is 1.06, which makes the thumb of 24 about 25.4 wide.
  const thumb = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(progress.get(), [0, 1], [primitiveColors.paper, thumbColor]),
    transform: [{ translateX: TRAVEL * progress.get() }, { scaleX: 1 + 0.06 * press.get() }],
  }));

  return (
    <AppPressable
      {...props}
      accessibilityRole="switch"
      accessibilityState={{ checked: value }}
      disabled={disabled}
      onPress={() => {
        // The tick is an extra. Where it fails, the error is dropped and the value is still
        // reported.
        selectionAsync().catch(() => {});
        // Counts from the shown value, so two quick presses before the owner answers report the
        // same value twice.
        onValueChange?.(!value);
      }}
      onPressIn={() => pressTo(1)}
      onPressOut={() => pressTo(0)}
      style={[styles.touchTarget, disabled && styles.disabled, style]}
    >
      <Animated.View style={[styles.track, track]}>
        <Animated.View style={[styles.thumb, thumb]} />
      </Animated.View>
    </AppPressable>
  );
}

/**
 * Uses the switch's own styles, so it takes up the same room and nothing shifts when the switch
 * replaces it.
 */
export const AppSwitchSkeleton = () => (
  <View style={styles.touchTarget}>
    <Skeleton style={styles.track} />
  </View>
);

/**
 * The side margins are (48 - 55) / 2 = -3.5 each, which brings the touch width of 55 back to the
 * track's 48 in the layout.
 */
const styles = StyleSheet.create({
  /** Wider than the track, but only the track takes up room. So the track lines up with its neighbours. */
  touchTarget: {
    alignItems: 'center',
    height: 44,
    justifyContent: 'center',
    marginHorizontal: (TRACK_WIDTH - TOUCH_WIDTH) / 2,
    width: TOUCH_WIDTH,
  },
  disabled: { opacity: 0.42 },
  track: {
    borderRadius: radii.pill,
    height: 30,
    justifyContent: 'center',
    paddingHorizontal: TRACK_INSET,
    width: TRACK_WIDTH,
  },
  thumb: {
    borderRadius: radii.pill,
    boxShadow: `0 1px 3px ${primitiveColors.ink}26`,
    height: THUMB,
    width: THUMB,
  },
});
