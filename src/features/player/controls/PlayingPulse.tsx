/*
 * Draws two rings around a control: one that stands still and one that grows from it and fades,
 * driven by a looping value. With reduced motion only the still ring is drawn. Neither takes
 * touches or is announced to screen readers.
 */
import { StyleSheet, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle } from 'react-native-reanimated';
import { useAppMotion } from '@/ui/MotionProvider';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useLoop } from '@/ui/useLoop';

/**
 * Kept outside the component, so each render passes the same object to the loop.
 */
const CYCLE = { duration: 2000, easing: Easing.out(Easing.cubic) };

type PlayingPulseProps = {
  active: boolean;
  borderRadius: number;
  /** The theme's accent unless given. */
  color?: string;
  prominent?: boolean;
  /** Size of the control that it surrounds. Place both in the same parent. */
  size: number;
};

/** A ring around a cover or button that spreads outwards during playback. */
export function PlayingPulse({ active, ...ring }: PlayingPulseProps) {
  // The loop's hooks live in the inner component, so they run only while the pulse is active.
  return active ? <Pulse {...ring} /> : null;
}

function Pulse({ borderRadius, color, prominent = false, size }: Omit<PlayingPulseProps, 'active'>) {
  const { colors } = useAppTheme();
  const { reduceMotion } = useAppMotion();
  const spread = useLoop(CYCLE);
  // Example for a prominent ring: at a spread of 0.5 its scale is 1.16 and its opacity 0.37; at 1
  // it is 1.32 times as large and invisible.
  const spreading = useAnimatedStyle(() => ({
    opacity: (prominent ? 0.74 : 0.5) * (1 - spread.get()),
    transform: [{ scale: 1 + spread.get() * (prominent ? 0.32 : 0.18) }],
  }));

  // The ring's corner is placed at the parent's middle and pulled back by half its size, which
  // centres it in a parent of any size.
  const ring = {
    borderColor: color ?? colors.accent,
    borderRadius,
    borderWidth: prominent ? 3 : 2,
    height: size,
    marginLeft: -size / 2,
    marginTop: -size / 2,
    width: size,
  };
  return (
    <View aria-hidden style={styles.layer}>
      <View style={[styles.ring, ring]} />
      {!reduceMotion && <Animated.View style={[styles.ring, ring, spreading]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  ring: { left: '50%', opacity: 0.9, position: 'absolute', top: '50%' },
});
