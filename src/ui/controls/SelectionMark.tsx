import CheckIcon from 'lucide-react-native/icons/check';
import MinusIcon from 'lucide-react-native/icons/minus';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useAppMotion } from '../MotionProvider';
import { motion } from '../theme';
import { useAppTheme } from '../ThemeProvider';

type SelectionMarkProps = {
  checked: boolean;
  /** Some of the box's items are chosen. */
  indeterminate?: boolean;
  radio?: boolean;
};

/** The mark of a choice. Screen readers get the state from the row around it. */
export function SelectionMark({ checked, indeterminate = false, radio = false }: SelectionMarkProps) {
  const { colors } = useAppTheme();
  const { reduceMotion } = useAppMotion();
  const isOn = checked || indeterminate;
  const progress = useSharedValue(isOn ? 1 : 0);

  useEffect(() => {
    progress.set(withTiming(isOn ? 1 : 0, { duration: reduceMotion ? 0 : motion.fast }));
  }, [progress, isOn, reduceMotion]);

  const grow = useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [{ scale: 0.7 + 0.3 * progress.get() }],
  }));
  const Glyph = indeterminate && !checked ? MinusIcon : CheckIcon;

  return (
    <View
      aria-hidden
      style={[
        styles.box,
        {
          backgroundColor: isOn && !radio ? colors.accent : 'transparent',
          borderColor: isOn ? colors.accent : colors.muted,
          borderRadius: radio ? 20 : 6,
        },
      ]}
    >
      <Animated.View style={grow}>
        {radio ? (
          <View style={[styles.dot, { backgroundColor: colors.accent }]} />
        ) : (
          <Glyph color={colors.onAccent} size={14} />
        )}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', borderWidth: 1.5, height: 20, justifyContent: 'center', width: 20 },
  dot: { borderRadius: 10, height: 10, width: 10 },
});
