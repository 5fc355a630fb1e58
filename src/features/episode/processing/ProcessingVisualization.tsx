/*
 * Draws a fixed trace with a beam sweeping over it, and a progress bar beneath. The progress is
 * clamped once; a rounded value for accessibility and a bar value with a small minimum both come
 * from that. The beam runs on a loop of its own, so it keeps moving while the number stands still.
 */
import { StyleSheet, View } from 'react-native';
import Animated, { Easing, interpolate, useAnimatedStyle } from 'react-native-reanimated';
import Svg, { Circle, Path } from 'react-native-svg';
import { useTranslation } from '@/locales/useTranslation';
import { useAppMotion } from '@/ui/MotionProvider';
import { ProgressBar } from '@/ui/ProgressBar';
import { radii } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useLoop } from '@/ui/useLoop';

/**
 * Drawn in the units of the 280 by 66 view box: it starts at x 8, ends at x 236, and begins and
 * ends at the height of the dots, 38.
 */
const TRACE = 'M8 38h18l8-16 11 28 12-22 12 10h24l9-19 13 33 12-25 14 11h23l10-15 12 26 12-19 10 8h28';
/**
 * Also used as React keys, so no two may be equal.
 */
const DOTS = [34, 92, 166, 228];
const SCAN = { duration: 1700, easing: Easing.inOut(Easing.cubic) };
/**
 * The beam stands at left 10, so a full sweep brings it to 254, inside the recording's width of
 * 280.
 */
const SCAN_WIDTH = 244;
/** A run that has only begun shows that it has. */
const LEAST_SHOWN = 4;

/** The service at work: a beam reads along a recording, above how far it is. */
export function ProcessingVisualization({ progress }: { progress: number }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  // A progress of -5 counts as 0 and one of 130 as 100.
  const percent = Math.min(100, Math.max(0, progress));
  // Taken before the minimum of the bar: at a progress of 1 the bar shows 4, but 1 is announced.
  const rounded = Math.round(percent);
  const beamStyle = useScanningBeam();
  return (
    <View
      accessibilityLabel={t('episode.processingProgress', { progress: rounded })}
      accessibilityRole="progressbar"
      accessible
      aria-valuemax={100}
      aria-valuemin={0}
      aria-valuenow={rounded}
      style={[styles.frame, { backgroundColor: colors.cardSecondary, borderColor: colors.border }]}
      testID="processing-visualization"
    >
      <View style={styles.recording}>
        <Svg height={66} viewBox="0 0 280 66" width="100%">
          <Path
            d={TRACE}
            fill="none"
            opacity={0.46}
            stroke={colors.muted}
            strokeLinecap="round"
            strokeLinejoin="round"
            strokeWidth={1.5}
          />
          {DOTS.map((x) => (
            <Circle cx={x} cy={38} fill={colors.accent} key={x} opacity={0.72} r={2.5} />
          ))}
        </Svg>
        <Animated.View style={[styles.beam, { backgroundColor: colors.accent }, beamStyle]} />
      </View>
      <ProgressBar progress={Math.max(LEAST_SHOWN, percent)} />
    </View>
  );
}

function useScanningBeam() {
  const { reduceMotion } = useAppMotion();
  const loop = useLoop(SCAN, 'back');
  return useAnimatedStyle(() => {
    // With reduced motion the beam rests in the middle, shifted by 122 and at its strongest
    // opacity of 0.9; towards either end it fades to 0.28.
    const place = reduceMotion ? 0.5 : loop.get();
    return {
      opacity: interpolate(place, [0, 0.5, 1], [0.28, 0.9, 0.28]),
      transform: [{ translateX: place * SCAN_WIDTH }],
    };
  });
}

const styles = StyleSheet.create({
  beam: { height: 48, left: 10, pointerEvents: 'none', position: 'absolute', top: 9, width: 2 },
  frame: {
    borderRadius: radii.md,
    borderWidth: 1,
    height: 74,
    justifyContent: 'flex-end',
    overflow: 'hidden',
  },
  // As wide as its drawing, so that the beam stays on it in a wide card.
  recording: { alignSelf: 'center', width: 280 },
});
