import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, type SharedValue } from 'react-native-reanimated';
import { radii } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { SyncNotice } from './SyncNotice';

type AdjustingNoticeProps = {
  left: number;
  right: number;
  /** Distance between the notice in the list's header and `line`. */
  gap: number;
  line: SharedValue<number>;
  /** The notice's upper limit. */
  highest: SharedValue<number>;
};

/** Covers the notice in the list's header, and stays visible when the list is scrolled. */
export function AdjustingNotice({ left, right, gap, line, highest }: AdjustingNoticeProps) {
  const { colors } = useAppTheme();
  const height = useSharedValue(0);
  const style = useAnimatedStyle(() => ({
    opacity: height.get() > 0 ? 1 : 0,
    transform: [{ translateY: Math.max(highest.get(), line.get() - gap - height.get()) }],
  }));
  return (
    <Animated.View
      onLayout={({ nativeEvent }) => height.set(nativeEvent.layout.height)}
      style={[styles.layer, { backgroundColor: colors.cardSecondary, left, right }, style]}
      testID="episode-transcript-adjusting"
    >
      <SyncNotice isFloating />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  layer: { borderRadius: radii.sm, elevation: 5, position: 'absolute', top: 0, zIndex: 300 },
});
