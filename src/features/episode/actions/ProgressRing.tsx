import Svg, { Circle } from 'react-native-svg';

type ProgressRingProps = {
  /** Percent. */
  progress: number;
  progressColor: string;
  trackColor: string;
  size: number;
  strokeWidth: number;
};

/** Fills clockwise from the top. */
export function ProgressRing({ progress, progressColor, trackColor, size, strokeWidth }: ProgressRingProps) {
  const centre = size / 2;
  const radius = centre - strokeWidth / 2;
  const length = 2 * Math.PI * radius;
  const circle = { cx: centre, cy: centre, fill: 'none', r: radius, strokeWidth };
  return (
    <Svg height={size} viewBox={`0 0 ${size} ${size}`} width={size}>
      <Circle {...circle} stroke={trackColor} />
      <Circle
        {...circle}
        stroke={progressColor}
        strokeDasharray={length}
        strokeDashoffset={length * (1 - progress / 100)}
        strokeLinecap="round"
        transform={`rotate(-90 ${centre} ${centre})`}
      />
    </Svg>
  );
}
