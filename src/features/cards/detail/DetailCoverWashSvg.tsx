import { memo } from 'react';
import Svg, { Circle, Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { useDrawingId } from '@/ui/drawing/useDrawingId';
import { RadialGlow, type Glow } from '@/ui/header/RadialGlow';
import type { DetailHeaderTint, DetailHeaderTone } from '../tint/detailHeaderTint';

export type WashPlace = {
  /** Null before the first layout. */
  size: { width: number; height: number } | null;
  ringCenterX?: number;
  ringCenterY?: number;
};

type DetailCoverWashSvgProps = WashPlace & {
  tint: Pick<DetailHeaderTint, 'washTop' | 'washMid' | 'washGlow' | 'ringStroke'>;
  tone: DetailHeaderTone;
  isDark: boolean;
};

/** From the top colour to the middle one, which fades away: offsets and opacities. */
const fades: Record<DetailHeaderTone, [offset: number, opacity: number][]> = {
  episode: [
    [0, 1],
    [0.4, 0.88],
    [0.68, 0.24],
    [0.88, 0],
  ],
  podcast: [
    [0, 1],
    [0.46, 0.88],
    [0.76, 0.24],
    [0.96, 0],
  ],
};

/** A wash from above and a glow over it; the podcast tone draws two rings around the cover. */
export const DetailCoverWashSvg = memo(function DetailCoverWashSvg({
  tint,
  tone,
  isDark,
  ...place
}: DetailCoverWashSvgProps) {
  const id = useDrawingId(`detail-${tone}`);
  const { size } = place;
  return (
    <Svg height="100%" key={size ? `${size.width}:${size.height}` : 'initial'} width="100%">
      <Defs>
        <LinearGradient id={`${id}-wash`} x1="0" x2="0" y1="0" y2="1">
          {fades[tone].map(([offset, opacity]) => (
            <Stop
              key={offset}
              offset={offset}
              stopColor={offset === 0 ? tint.washTop : tint.washMid}
              stopOpacity={opacity}
            />
          ))}
        </LinearGradient>
      </Defs>
      <Rect fill={`url(#${id}-wash)`} height="100%" width="100%" />
      <RadialGlow {...getGlow(tone, isDark, place)} color={tint.washGlow} id={`${id}-glow`} />
      {tone === 'podcast' && size && <Rings {...place} size={size} stroke={tint.ringStroke} />}
    </Svg>
  );
});

function getGlow(tone: DetailHeaderTone, isDark: boolean, { size, ringCenterX }: WashPlace): Omit<Glow, 'color'> {
  if (tone === 'episode') {
    return { cx: 0.16, cy: 0.06, rx: 0.88, ry: 0.64, peak: isDark ? 0.54 : 0.64, middle: [0.62, 0.24] };
  }
  const width = size?.width ?? 0;
  const cx = ringCenterX === undefined || width <= 0 ? 0.5 : Math.min(1, Math.max(0, ringCenterX / width));
  return { cx, cy: 0.06, rx: 0.9, ry: 0.68, peak: isDark ? 0.52 : 0.58, middle: [0.64, 0.24] };
}

type RingsProps = WashPlace & { size: NonNullable<WashPlace['size']>; stroke: string };

function Rings({ size, ringCenterX = size.width / 2, ringCenterY, stroke }: RingsProps) {
  const center = { cx: ringCenterX, cy: ringCenterY ?? Math.min(size.height * 0.38, 170), fill: 'none', stroke };
  return (
    <>
      <Circle {...center} opacity={0.6} r={92} strokeDasharray="3 5" strokeWidth={0.9} />
      <Circle {...center} opacity={0.38} r={134} strokeWidth={0.75} />
    </>
  );
}
