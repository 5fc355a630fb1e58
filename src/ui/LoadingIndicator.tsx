import { StyleSheet } from 'react-native';
import Animated, { Easing, useAnimatedStyle } from 'react-native-reanimated';
import Svg, { Line } from 'react-native-svg';
import { useLoop } from './useLoop';

const SPOKES = 8;
const SPOKE_ANGLE = 360 / SPOKES;
const TURN = { duration: 800, easing: Easing.linear };

/** A small spinner. Screen readers ignore it: the control around it reports "busy". */
export function LoadingIndicator({ color }: { color: string }) {
  const progress = useLoop(TURN);
  const turn = useAnimatedStyle(() => ({
    transform: [{ rotate: `${Math.floor(progress.get() * SPOKES) * SPOKE_ANGLE}deg` }],
  }));

  return (
    <Animated.View aria-hidden style={[styles.square, turn]}>
      <Svg height={20} viewBox="0 0 20 20" width={20}>
        {Array.from({ length: SPOKES }, (_, spoke) => (
          <Line
            key={spoke}
            opacity={(spoke + 1) / SPOKES}
            stroke={color}
            strokeLinecap="round"
            strokeWidth={2.2}
            transform={`rotate(${spoke * SPOKE_ANGLE} 10 10)`}
            x1={10}
            x2={10}
            y1={2}
            y2={5}
          />
        ))}
      </Svg>
    </Animated.View>
  );
}

const styles = StyleSheet.create({ square: { height: 20, pointerEvents: 'none', width: 20 } });
