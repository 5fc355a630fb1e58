import { Defs, Rect, Stop } from 'react-native-svg';
import { EllipseGradient } from '@/platform/EllipseGradient';

export type Glow = {
  color: string;
  /** Opacity at the centre; it falls to 0 at the rim. */
  peak: number;
  /** Centre and radii as fractions of the drawing. */
  cx: number;
  cy: number;
  rx: number;
  ry: number;
  /** A stop between centre and rim: its offset, and its share of the opacity at the centre. */
  middle?: readonly [offset: number, share: number];
};

/** An elliptical glow that fills its drawing. Every glow on a page needs its own id. */
export function RadialGlow({ id, color, peak, middle, ...ellipse }: Glow & { id: string }) {
  const stops: [offset: number, opacity: number][] = [
    [0, peak],
    ...(middle ? [[middle[0], middle[1] * peak] as [number, number]] : []),
    [1, 0],
  ];
  return (
    <>
      <Defs>
        <EllipseGradient id={id} {...ellipse}>
          {stops.map(([offset, opacity]) => (
            <Stop key={offset} offset={offset} stopColor={color} stopOpacity={opacity} />
          ))}
        </EllipseGradient>
      </Defs>
      <Rect fill={`url(#${id})`} height="100%" width="100%" />
    </>
  );
}
