import { StyleSheet, Text, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { typography } from '@/ui/theme';

type SkipIntervalIconProps = { color: string; direction: 'back' | 'forward'; seconds: number; size?: number };

/** A circle that ends in an arrow at its upper left, for "back"; "forward" is its mirror image. */
const ARROW = 'M6.5 17a10.5 10.5 0 1 0 3.08-7.42L6.5 12.66M6.5 7.4v5.26h5.26';
const MIRROR = 'translate(34 0) scale(-1 1)';

/** A circular arrow around the number of seconds. The button around it has the accessible name. */
export function SkipIntervalIcon({ color, direction, seconds, size = 34 }: SkipIntervalIconProps) {
  return (
    <View aria-hidden style={[styles.square, { height: size, width: size }]}>
      <Svg height={size} style={StyleSheet.absoluteFill} viewBox="0 0 34 34" width={size}>
        <Path
          d={ARROW}
          fill="none"
          stroke={color}
          strokeLinecap="round"
          strokeLinejoin="round"
          strokeWidth={2}
          transform={direction === 'forward' ? MIRROR : undefined}
        />
      </Svg>
      <Text
        allowFontScaling={false}
        style={[styles.seconds, { color, fontSize: Math.round(size * 0.3), lineHeight: Math.round(size * 0.36) }]}
      >
        {seconds}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  seconds: { fontFamily: typography.semibold, fontVariant: ['tabular-nums'], top: 2 },
  square: { alignItems: 'center', justifyContent: 'center' },
});
