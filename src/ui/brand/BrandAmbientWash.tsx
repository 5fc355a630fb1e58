import { useId, useState } from 'react';
import { StyleSheet, View, type LayoutChangeEvent } from 'react-native';
import Svg from 'react-native-svg';
import { RadialGlow } from '../header/RadialGlow';
import { primitiveColors } from '../theme';
import { useAppTheme } from '../ThemeProvider';

const VIOLET = { cx: 0.82, cy: 0.08, rx: 0.64, ry: 0.46, middle: [0.58, 0.24] } as const;
const AMBER = { cx: 0.16, cy: 0.24, rx: 0.58, ry: 0.44, middle: [0.58, 0.22] } as const;

/** The product's evening light behind a whole screen: violet at the top right, amber at the upper left. */
export function BrandAmbientWash({ idPrefix = 'brand-wash' }: { idPrefix?: string }) {
  const { isDark } = useAppTheme();
  const id = `${idPrefix}-${useId().replace(/[^A-Za-z0-9_-]/g, '')}`;
  const [size, setSize] = useState('');
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) => setSize(`${layout.width} ${layout.height}`);

  return (
    <View aria-hidden onLayout={measure} style={styles.fill}>
      {/* A drawing keeps the box of its gradients: a new size needs a new one. */}
      <Svg height="100%" key={size} preserveAspectRatio="none" width="100%">
        <RadialGlow
          {...VIOLET}
          color={isDark ? primitiveColors.violetDark : primitiveColors.violet}
          id={`${id}-violet`}
          peak={isDark ? 0.2 : 0.12}
        />
        <RadialGlow {...AMBER} color={primitiveColors.amber} id={`${id}-amber`} peak={isDark ? 0.09 : 0.095} />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { bottom: 0, left: 0, pointerEvents: 'none', position: 'absolute', right: 0, top: 0 },
});
