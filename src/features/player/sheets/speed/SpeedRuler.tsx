import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import { AppText } from '@/ui/AppText';
import { LinearFade } from '@/ui/drawing/LinearFade';
import { growth } from '@/ui/textSize';
import { useAppTheme } from '@/ui/ThemeProvider';
import { getTickCount, getTickRate, TICK_GAP } from './rulerMotion';
import { useRulerDrag, type RulerDragOptions } from './useRulerDrag';

/** Can be dragged sideways and always stops at a tick. Screen readers use the buttons above it. */
export function SpeedRuler(props: RulerDragOptions) {
  const { colors } = useAppTheme();
  const { offset, pan } = useRulerDrag(props);
  const moved = useAnimatedStyle(() => ({ transform: [{ translateX: -offset.get() - TICK_GAP / 2 }] }));

  return (
    <GestureDetector gesture={pan} touchAction="pan-y">
      <View aria-hidden importantForAccessibility="no-hide-descendants" style={styles.ruler} testID="speed-ruler">
        <Animated.View style={[styles.strip, moved]}>
          <Ticks count={getTickCount(props.max)} />
        </Animated.View>
        <View style={[styles.edge, styles.leftEdge]}>
          <LinearFade color={colors.card} direction="right" stops={FADE_OUT} />
        </View>
        <View style={[styles.edge, styles.rightEdge]}>
          <LinearFade color={colors.card} direction="right" stops={FADE_IN} />
        </View>
        <View style={[styles.indicator, { backgroundColor: colors.accent }]} />
      </View>
    </GestureDetector>
  );
}

const FADE_OUT = [[0, 1], [1, 0]] as const; // prettier-ignore
const FADE_IN = [[0, 0], [1, 1]] as const; // prettier-ignore

/** Built once: a drag moves the strip as a whole. One path draws all ticks of a length; only the labels are views. */
const Ticks = memo(function Ticks({ count }: { count: number }) {
  const { colors } = useAppTheme();
  const width = count * TICK_GAP;
  const ticks = Array.from({ length: count }, (_, index) => ({ index, x: (index + 0.5) * TICK_GAP }));
  const [major, minor] = [true, false].map((isMajor) => ticks.filter(({ index }) => (index % 5 === 0) === isMajor));
  const draw = (tick: { x: number }, height: number) => `M${tick.x} ${HEIGHT - FOOT}v${-height}`;
  return (
    <View style={{ width }}>
      <Svg height={HEIGHT} width={width}>
        <Path d={minor!.map((tick) => draw(tick, 12)).join('')} stroke={colors.border} strokeWidth={1.5} />
        <Path d={major!.map((tick) => draw(tick, 24)).join('')} stroke={colors.muted} strokeWidth={1.5} />
      </Svg>
      {major!.map(({ index, x }) => (
        <AppText
          color="muted"
          key={index}
          maxFontSizeMultiplier={growth.little}
          style={[styles.label, { left: x - LABEL_WIDTH / 2 }]}
          variant="caption"
        >
          {`${getTickRate(index)}×`}
        </AppText>
      ))}
    </View>
  );
});

const HEIGHT = 64;
/** Below the ticks, for the labels. */
const FOOT = 22;
const LABEL_WIDTH = 44;

const styles = StyleSheet.create({
  ruler: { height: HEIGHT, overflow: 'hidden' },
  strip: { bottom: 0, flexDirection: 'row', left: '50%', position: 'absolute', top: 0 },
  label: { bottom: 0, position: 'absolute', textAlign: 'center', width: LABEL_WIDTH },
  edge: { bottom: 0, pointerEvents: 'none', position: 'absolute', top: 0, width: 56 },
  leftEdge: { left: 0 },
  rightEdge: { right: 0 },
  indicator: {
    borderRadius: 1,
    bottom: FOOT,
    height: 34,
    left: '50%',
    marginLeft: -1,
    pointerEvents: 'none',
    position: 'absolute',
    width: 2,
  },
});
