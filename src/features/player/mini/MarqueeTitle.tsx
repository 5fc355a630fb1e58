import { useEffect, useState } from 'react';
import { StyleSheet, View, type LayoutChangeEvent } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { AppText } from '@/ui/AppText';
import { useAppMotion } from '@/ui/MotionProvider';
import { spacing } from '@/ui/theme';
import { getMarqueeRun } from './marqueeRun';

/** A title on one line that passes by when it does not fit. */
export function MarqueeTitle({ active, text }: { active: boolean; text: string }) {
  const { reduceMotion } = useAppMotion();
  const [viewportWidth, setViewportWidth] = useState(0);
  const [textWidth, setTextWidth] = useState(0);
  const { distance, duration, pause } = getMarqueeRun(textWidth);
  const isMoving = active && !reduceMotion && textWidth > viewportWidth + 2 && viewportWidth > 0;
  const offset = useSharedValue(0);

  useEffect(() => {
    offset.set(0);
    if (!isMoving) return;
    const run = withTiming(-distance, { duration, easing: Easing.linear });
    // The second copy then stands where the first one began: nobody sees the jump back.
    offset.set(withRepeat(withSequence(withDelay(pause, run), withTiming(0, { duration: 0 })), -1));
    return () => cancelAnimation(offset);
  }, [distance, duration, isMoving, offset, pause]);
  const passing = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));

  const measure = (setWidth: (width: number) => void) => (event: LayoutChangeEvent) =>
    setWidth(event.nativeEvent.layout.width);
  return (
    <View onLayout={measure(setViewportWidth)} style={styles.viewport} testID="marquee-viewport">
      <View aria-hidden style={styles.ruler}>
        <TitleText onLayout={measure(setTextWidth)} testID="marquee-ruler" text={text} />
      </View>
      {isMoving ? (
        <Animated.View aria-hidden style={[styles.passing, passing]} testID="marquee">
          <TitleText text={text} />
          <TitleText text={text} />
        </Animated.View>
      ) : (
        <TitleText text={text} />
      )}
    </View>
  );
}

function TitleText(props: { text: string; testID?: string; onLayout?: (event: LayoutChangeEvent) => void }) {
  const { text, ...textProps } = props;
  return (
    <AppText {...textProps} maxFontSizeMultiplier={1.25} numberOfLines={1} variant="label">
      {text}
    </AppText>
  );
}

const styles = StyleSheet.create({
  passing: { flexDirection: 'row', gap: spacing.lg, width: 10000 },
  /** Wide enough for any title, so that the copy in it is as wide as the text itself. */
  ruler: { flexDirection: 'row', opacity: 0, pointerEvents: 'none', position: 'absolute', width: 10000 },
  /** As high as its line, which grows with the phone's text size. */
  viewport: { overflow: 'hidden', width: '100%' },
});
