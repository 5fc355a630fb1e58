import { useCallback, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useAppMotion } from '@/ui/MotionProvider';
import { motion } from '@/ui/theme';

/** Keeps the transcript out of sight until it stands at its first place. */
export function TranscriptPanelReveal({ children }: { children: (onReady: () => void) => ReactNode }) {
  const { reduceMotion } = useAppMotion();
  const opacity = useSharedValue(0);
  const reveal = useCallback(() => {
    opacity.set(withTiming(1, { duration: reduceMotion ? 0 : motion.fast }));
  }, [opacity, reduceMotion]);
  const fading = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  return <Animated.View style={[styles.fill, fading]}>{children(reveal)}</Animated.View>;
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
