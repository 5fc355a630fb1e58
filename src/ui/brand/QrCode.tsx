/*
 * Draws a text as a QR code: a background square with one path over it, both measured in modules
 * and scaled to `size`.
 */
import { useMemo } from 'react';
import Svg, { Path, Rect } from 'react-native-svg';
import { buildQrPath } from './qrPath';

type QrCodeProps = { value: string; size: number; foreground: string; background: string };

export function QrCode({ value, size, foreground, background }: QrCodeProps) {
  // Encoding is repeated for a new text, not for new colours or another size.
  const { path, viewBoxSize } = useMemo(() => buildQrPath(value), [value]);
  return (
    <Svg height={size} viewBox={`0 0 ${viewBoxSize} ${viewBoxSize}`} width={size}>
      <Rect fill={background} height={viewBoxSize} width={viewBoxSize} />
      <Path d={path} fill={foreground} />
    </Svg>
  );
}
