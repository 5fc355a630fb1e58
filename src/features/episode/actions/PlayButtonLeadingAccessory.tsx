import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import type { AppIcon } from '@/ui/icon';
import { useAppMotion } from '@/ui/MotionProvider';
import { motion } from '@/ui/theme';
import { ProgressRing } from './ProgressRing';

const ICON_SIZE = 18;
const RING_SIZE = 28;
const RING_ICON_SCALE = 2 / 3;

type PlayButtonLeadingAccessoryProps = {
  icon: AppIcon;
  color: string;
  listening: boolean;
  playing: boolean;
  progress: number;
  progressColor: string;
  trackColor: string;
};

/** The sign on the play button; a ring with the listener's progress grows around it, and the label moves aside. */
export function PlayButtonLeadingAccessory({
  icon: Icon,
  color,
  listening,
  playing,
  ...ring
}: PlayButtonLeadingAccessoryProps) {
  const { reduceMotion } = useAppMotion();
  const ringPresence = useSharedValue(listening ? 1 : 0);
  useEffect(() => {
    const target = listening ? 1 : 0;
    if (reduceMotion) ringPresence.set(target);
    else ringPresence.set(withTiming(target, { duration: motion.standard, easing: Easing.out(Easing.cubic) }));
    return () => cancelAnimation(ringPresence);
  }, [listening, reduceMotion, ringPresence]);

  const slot = useAnimatedStyle(() => ({ width: ICON_SIZE + (RING_SIZE - ICON_SIZE) * ringPresence.get() }));
  const growing = useAnimatedStyle(() => ({
    opacity: ringPresence.get(),
    transform: [{ scale: 0.72 + 0.28 * ringPresence.get() }],
  }));
  const sign = useAnimatedStyle(() => ({
    transform: [
      // A triangle looks centred a little right of the middle.
      { translateX: playing ? 0 : ringPresence.get() },
      { scale: 1 - (1 - RING_ICON_SCALE) * ringPresence.get() },
    ],
  }));
  return (
    <Animated.View style={[styles.slot, slot]}>
      {listening && (
        <View style={styles.overflowing}>
          <Animated.View style={growing} testID="play-button-ring">
            <ProgressRing {...ring} size={RING_SIZE} strokeWidth={2.5} />
          </Animated.View>
        </View>
      )}
      <Animated.View style={sign}>
        <Icon color={color} fill={color} size={ICON_SIZE} />
      </Animated.View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  overflowing: {
    alignItems: 'center',
    bottom: -4,
    justifyContent: 'center',
    left: -4,
    pointerEvents: 'none',
    position: 'absolute',
    right: -4,
    top: -4,
  },
  slot: { alignItems: 'center', height: 20, justifyContent: 'center' },
});
