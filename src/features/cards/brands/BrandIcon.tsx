import { memo } from 'react';
import Svg, { Path } from 'react-native-svg';
import type { BrandIconProps } from '@/ui/brand/brandIcon';

/** A logo in one colour. The control around it has the accessible name. */
export const BrandIcon = memo(function BrandIcon({
  color = 'currentColor',
  path,
  size = 20,
}: BrandIconProps & { path: string }) {
  return (
    <Svg aria-hidden fill={color} height={size} viewBox="0 0 24 24" width={size}>
      <Path d={path} />
    </Svg>
  );
});
