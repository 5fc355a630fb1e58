import type { Props } from './viewTree';

export type Point = { x: number; y: number };
type Size = { width: number; height: number };
/** a, b, c, d, e, f of a flat transform. */
export type Matrix = [number, number, number, number, number, number];

export const identity: Matrix = [1, 0, 0, 1, 0, 0];

const multiply = ([a, b, c, d, e, f]: Matrix, [g, h, i, j, k, l]: Matrix): Matrix => [
  a * g + c * h,
  b * g + d * h,
  a * i + c * j,
  b * i + d * j,
  a * k + c * l + e,
  b * k + d * l + f,
];

export const apply = ([a, b, c, d, e, f]: Matrix, { x, y }: Point): Point => ({
  x: a * x + c * y + e,
  y: b * x + d * y + f,
});

/** Null for a view that its transform has made invisible, such as `scaleX: 0`. */
export function applyInverse([a, b, c, d, e, f]: Matrix, { x, y }: Point): Point | null {
  const area = a * d - b * c;
  if (Math.abs(area) < 1e-9) return null;
  return { x: (d * (x - e) - c * (y - f)) / area, y: (a * (y - f) - b * (x - e)) / area };
}

const lengthOf = (value: unknown, whole: number): number =>
  typeof value === 'string' && value.endsWith('%') ? (parseFloat(value) / 100) * whole : Number(value);

const angleOf = (value: unknown): number => {
  const number = parseFloat(String(value));
  return String(value).endsWith('rad') ? number : (number * Math.PI) / 180;
};

function stepOf(kind: string, value: any, { width, height }: Size): Matrix {
  switch (kind) {
    case 'translateX':
      return [1, 0, 0, 1, lengthOf(value, width), 0];
    case 'translateY':
      return [1, 0, 0, 1, 0, lengthOf(value, height)];
    case 'translate':
      return [1, 0, 0, 1, lengthOf(value[0], width), lengthOf(value[1] ?? 0, height)];
    case 'scale':
      return [value, 0, 0, value, 0, 0];
    case 'scaleX':
      return [value, 0, 0, 1, 0, 0];
    case 'scaleY':
      return [1, 0, 0, value, 0, 0];
    case 'rotate':
    case 'rotateZ': {
      const [cos, sin] = [Math.cos(angleOf(value)), Math.sin(angleOf(value))];
      return [cos, sin, -sin, cos, 0, 0];
    }
    case 'matrix':
      return value.length === 16 ? [value[0], value[1], value[4], value[5], value[12], value[13]] : value;
    default:
      return identity;
  }
}

/** The transform of a view around its origin, by default its centre. */
export function matrixOf({ transform, transformOrigin }: Props, size: Size): Matrix {
  if (!Array.isArray(transform) || transform.length === 0) return identity;
  const origin = Array.isArray(transformOrigin)
    ? { x: lengthOf(transformOrigin[0], size.width), y: lengthOf(transformOrigin[1], size.height) }
    : { x: size.width / 2, y: size.height / 2 };
  const steps = transform.flatMap((step: Props) =>
    Object.entries(step).map(([kind, value]) => stepOf(kind, value, size)),
  );
  return [[1, 0, 0, 1, origin.x, origin.y] as Matrix, ...steps, [1, 0, 0, 1, -origin.x, -origin.y] as Matrix].reduce(
    multiply,
  );
}
