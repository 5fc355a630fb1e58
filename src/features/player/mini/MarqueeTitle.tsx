import { useEffect, useState } from 'react';
import { StyleSheet, View, type LayoutChangeEvent, type TextProps } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { FadingLine } from '@/platform/FadingLine';
import { LINE_FADE } from '@/platform/FadingLine.types';
import { AppText, type AppTextProps } from '@/ui/AppText';
import { useAppMotion } from '@/ui/MotionProvider';
import { spacing } from '@/ui/theme';
import { MINI_FONT_SCALE } from './miniPlayerStyles';

type MarqueeTitleProps = {
  active: boolean;
  text: string;
  look?: Pick<AppTextProps, 'maxFontSizeMultiplier' | 'style' | 'variant'>;
  /** As wide as its text, up to the room there is. Otherwise it fills its parent. */
  hugsText?: boolean;
};

const MINI_LOOK = { maxFontSizeMultiplier: MINI_FONT_SCALE, variant: 'label' } as const;

/** A title on one line. It scrolls if it does not fit. */
export function MarqueeTitle({ active, text, look = MINI_LOOK, hugsText = false }: MarqueeTitleProps) {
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
    // At the end, the second copy stands where the first one began. So the jump back is invisible.
    offset.set(withRepeat(withSequence(withDelay(pause, run), withTiming(0, { duration: 0 })), -1));
    return () => cancelAnimation(offset);
  }, [distance, duration, isMoving, offset, pause]);
  const passing = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));
  // Sharp while a copy of the text begins there.
  const startFade = useDerivedValue(() => Math.max(0, Math.min(LINE_FADE, -offset.get(), distance + offset.get())));

  const measure = (setWidth: (width: number) => void) => (event: LayoutChangeEvent) =>
    setWidth(event.nativeEvent.layout.width);
  return (
    <View
      onLayout={measure(setViewportWidth)}
      style={[styles.viewport, hugsText && styles.hugging]}
      testID="marquee-viewport"
    >
      <View aria-hidden style={styles.ruler}>
        <TitleText look={look} onLayout={measure(setTextWidth)} testID="marquee-ruler" text={text} />
      </View>
      {isMoving ? (
        <FadingLine startFade={startFade}>
          <Animated.View aria-hidden style={[styles.passing, passing]} testID="marquee">
            <TitleText look={look} text={text} />
            <TitleText look={look} text={text} />
          </Animated.View>
        </FadingLine>
      ) : (
        <TitleText look={look} text={text} />
      )}
    </View>
  );
}

type TitleTextProps = Required<Pick<MarqueeTitleProps, 'look' | 'text'>> & Pick<TextProps, 'onLayout' | 'testID'>;

const TitleText = ({ look, text, ...textProps }: TitleTextProps) => (
  <AppText {...textProps} {...look} numberOfLines={1}>
    {text}
  </AppText>
);

const POINTS_PER_SECOND = 28;
const PAUSE_MS = 1200;

/** One round of a scrolling title: a pause, then a move by its width and the gap after it. */
function getMarqueeRun(textWidth: number) {
  const distance = textWidth + spacing.lg;
  return { distance, duration: Math.max(PAUSE_MS, (distance / POINTS_PER_SECOND) * 1000), pause: PAUSE_MS };
}

const styles = StyleSheet.create({
  passing: { flexDirection: 'row', gap: spacing.lg, width: 10000 },
  /** Wide enough for any title, so that the copy in it is as wide as the text itself. */
  ruler: { flexDirection: 'row', opacity: 0, pointerEvents: 'none', position: 'absolute', width: 10000 },
  /** As high as its line, which grows with the phone's text size. */
  hugging: { flexShrink: 1, width: 'auto' },
  viewport: { overflow: 'hidden', width: '100%' },
});
