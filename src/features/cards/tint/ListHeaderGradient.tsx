import { useId, useMemo, useState } from 'react';
import { StyleSheet, View, type LayoutChangeEvent } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { EllipseGradient } from '@/platform/EllipseGradient';
import { useAppTheme } from '@/ui/ThemeProvider';
import { createListHeaderTint, type ListType } from './listHeaderTint';

const WASH = [
  [0, 1],
  [0.5, 0.92],
  [0.78, 0.32],
  [0.97, 0],
  [1, 0],
] as const;

/** Behind the header of a list: the colours of its kind, fading into the page. */
export function ListHeaderGradient({ kind }: { kind: ListType }) {
  const { isDark } = useAppTheme();
  const tint = useMemo(() => createListHeaderTint(kind, isDark), [isDark, kind]);
  const [size, setSize] = useState('initial');
  const id = useId().replace(/[^A-Za-z0-9_-]/g, '');
  const [wash, glow] = [`list-header-wash-${id}`, `list-header-glow-${id}`];
  const handleLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    setSize(`${nativeEvent.layout.width}x${nativeEvent.layout.height}`);
  };

  return (
    <View onLayout={handleLayout} style={styles.fill} testID="list-header-gradient">
      {/* Android keeps the gradients of the first size: a new size needs a new drawing. */}
      <Svg height="100%" key={size} width="100%">
        <Defs>
          <LinearGradient id={wash} x1="0" x2="0" y1="0" y2="1">
            {WASH.map(([offset, opacity]) => (
              <Stop
                key={offset}
                offset={offset}
                stopColor={offset === 0 ? tint.washTop : tint.washMid}
                stopOpacity={opacity}
              />
            ))}
          </LinearGradient>
          <EllipseGradient cx={0.86} cy={0.06} id={glow} rx={0.84} ry={0.72}>
            {[
              <Stop key="middle" offset={0} stopColor={tint.glowColor} stopOpacity={tint.glowOpacity} />,
              <Stop key="rim" offset={1} stopColor={tint.glowColor} stopOpacity={0} />,
            ]}
          </EllipseGradient>
        </Defs>
        <Rect fill={`url(#${wash})`} height="100%" width="100%" />
        <Rect fill={`url(#${glow})`} height="100%" width="100%" />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({ fill: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } });
