import { useEffect, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useAppMotion } from '@/ui/MotionProvider';
import { motion } from '@/ui/theme';

/** Higher than any card, so it does not limit anything. */
const UNLIMITED = 10_000;

type FoldableProps = {
  isLeaving?: boolean;
  /** Called when the content has gone, not when the animation was interrupted. */
  onGone?: () => void;
  /** Content that is added later unfolds, so that nothing below it jumps. */
  unfolds?: boolean;
  children: ReactNode;
};

/** Content that can fold away, and unfold when it appears. */
export function Foldable({ isLeaving = false, onGone, unfolds = false, children }: FoldableProps) {
  const { reduceMotion } = useAppMotion();
  const contentHeight = useSharedValue(0);
  const gone = useSharedValue(unfolds && !reduceMotion ? 1 : 0);

  useEffect(() => {
    const duration = reduceMotion ? 0 : motion.standard;
    if (!isLeaving) {
      gone.set(unfolds ? withTiming(0, { duration }) : 0);
      return;
    }
    gone.set(
      withTiming(1, { duration }, (hasFinished) => {
        if (hasFinished && onGone) scheduleOnRN(onGone);
      }),
    );
    // A new `onGone` must not start the motion again.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [gone, isLeaving, reduceMotion, unfolds]);

  // Always sets the same properties. A list reuses this view for its next row, which would otherwise keep old values.
  const folding = useAnimatedStyle(() => ({
    maxHeight: gone.get() === 0 ? UNLIMITED : contentHeight.get() * (1 - gone.get()),
    opacity: 1 - gone.get(),
  }));

  return (
    <Animated.View style={[unfolds && styles.clipped, isLeaving && styles.leaving, folding]}>
      <View onLayout={({ nativeEvent }) => contentHeight.set(nativeEvent.layout.height)}>{children}</View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  clipped: { overflow: 'hidden' },
  leaving: { overflow: 'hidden', pointerEvents: 'none' },
});
