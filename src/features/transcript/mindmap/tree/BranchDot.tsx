import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useAppMotion } from '@/ui/MotionProvider';
import { motion } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { DOT_SIZE, ROW_AXIS } from './treeGeometry';

/** A ring while the branch is open, and full while it is folded. */
export function BranchDot({ center, collapsed, color }: { center: number; collapsed: boolean; color: string }) {
  const { colors } = useAppTheme();
  const { reduceMotion } = useAppMotion();
  const fill = useSharedValue(collapsed ? 1 : 0);
  useEffect(() => {
    fill.set(withTiming(collapsed ? 1 : 0, { duration: reduceMotion ? 0 : motion.standard }));
  }, [collapsed, fill, reduceMotion]);
  const fillStyle = useAnimatedStyle(() => ({ opacity: fill.get() }));
  return (
    <View style={[styles.dot, { backgroundColor: colors.background, borderColor: color, left: center - DOT_SIZE / 2 }]}>
      <Animated.View style={[styles.fill, { backgroundColor: color }, fillStyle]} />
    </View>
  );
}

const styles = StyleSheet.create({
  dot: {
    borderRadius: DOT_SIZE / 2,
    borderWidth: 2,
    height: DOT_SIZE,
    overflow: 'hidden',
    position: 'absolute',
    top: ROW_AXIS - DOT_SIZE / 2,
    width: DOT_SIZE,
  },
  fill: { flex: 1 },
});
