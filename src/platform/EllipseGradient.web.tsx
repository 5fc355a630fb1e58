import { RadialGradient } from 'react-native-svg';
import type { EllipseGradientProps } from './EllipseGradient';
/** SVG in browsers has only one radius, so a circle of radius 1 is scaled. */
export function EllipseGradient({ id, cx, cy, rx, ry, children }: EllipseGradientProps) {
  return (
    <RadialGradient id={id} cx={0} cy={0} r={1} gradientTransform={`translate(${cx} ${cy}) scale(${rx} ${ry})` as any}>
      {children}
    </RadialGradient>
  );
}
