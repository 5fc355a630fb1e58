import { RadialGradient } from 'react-native-svg';
import type { EllipseGradientProps } from './EllipseGradient';
/** Browsers know one radius only: scale a unit circle. */
export function EllipseGradient({ id, cx, cy, rx, ry, children }: EllipseGradientProps) {
  return (
    <RadialGradient id={id} cx={0} cy={0} r={1} gradientTransform={`translate(${cx} ${cy}) scale(${rx} ${ry})` as any}>
      {children}
    </RadialGradient>
  );
}
