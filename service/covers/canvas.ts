export type Colour = readonly [red: number, green: number, blue: number];

/**
 * The distance of a point from the edge of a shape, negative inside the shape. Coordinates go from 0 to 1, y points
 * down.
 */
type Shape = {
  distance(x: number, y: number): number;
  left: number;
  top: number;
  right: number;
  bottom: number;
};

export const hex = (text: string): Colour => {
  const value = parseInt(text.slice(1), 16);
  return [value >> 16, (value >> 8) & 255, value & 255];
};
/** Several times faster than `Math.hypot`, which also handles overflow. */
const length = (x: number, y: number) => Math.sqrt(x * x + y * y);
const mix = (a: number, b: number, share: number) => a + (b - a) * share;
export const blend = (a: Colour, b: Colour, share: number): Colour => [
  mix(a[0], b[0], share),
  mix(a[1], b[1], share),
  mix(a[2], b[2], share),
];

export const disc = (x: number, y: number, radius: number): Shape => ({
  distance: (px, py) => length(px - x, py - y) - radius,
  left: x - radius,
  right: x + radius,
  top: y - radius,
  bottom: y + radius,
});

/** A rectangle with round corners. `taper` makes its top narrower. */
export function box(left: number, top: number, right: number, bottom: number, corner = 0, taper = 0): Shape {
  const [midX, midY] = [(left + right) / 2, (top + bottom) / 2];
  const [halfX, halfY] = [(right - left) / 2, (bottom - top) / 2];
  return {
    left,
    top,
    right,
    bottom,
    distance: (px, py) => {
      const half = halfX - taper * ((bottom - py) / (bottom - top));
      const [dx, dy] = [Math.abs(px - midX) - half + corner, Math.abs(py - midY) - halfY + corner];
      return length(Math.max(dx, 0), Math.max(dy, 0)) + Math.min(Math.max(dx, dy), 0) - corner;
    },
  };
}

/** Everything below a line that rises and falls. */
export const ground = (height: (x: number) => number, top = 0): Shape => ({
  distance: (px, py) => height(px) - py,
  left: 0,
  right: 1,
  top,
  bottom: 1,
});

export const stroke = (x1: number, y1: number, x2: number, y2: number, width: number): Shape => {
  const [dx, dy] = [x2 - x1, y2 - y1];
  return {
    left: Math.min(x1, x2) - width,
    right: Math.max(x1, x2) + width,
    top: Math.min(y1, y2) - width,
    bottom: Math.max(y1, y2) + width,
    distance: (px, py) => {
      const along = Math.min(1, Math.max(0, ((px - x1) * dx + (py - y1) * dy) / (dx * dx + dy * dy)));
      return length(px - x1 - along * dx, py - y1 - along * dy) - width / 2;
    },
  };
};

export class Canvas {
  readonly pixels: Uint8Array;

  constructor(
    readonly size: number,
    top: Colour,
    bottom: Colour,
  ) {
    this.pixels = new Uint8Array(size * size * 3);
    for (let y = 0; y < size; y++) {
      const [red, green, blue] = blend(top, bottom, y / size);
      for (let at = y * size * 3; at < (y + 1) * size * 3; at += 3) {
        this.pixels[at] = red;
        this.pixels[at + 1] = green;
        this.pixels[at + 2] = blue;
      }
    }
  }

  /** `soft` is the width of the edge. A wide edge looks like a glow. By default it is one pixel wide. */
  fill(shape: Shape, colour: Colour, opacity = 1, soft = 1 / this.size): this {
    const { size, pixels } = this;
    const pixel = (at: number) => Math.min(size, Math.max(0, Math.round(at * size)));
    for (let y = pixel(shape.top - soft); y < pixel(shape.bottom + soft); y++) {
      for (let x = pixel(shape.left - soft); x < pixel(shape.right + soft); x++) {
        const share = 0.5 - shape.distance((x + 0.5) / size, (y + 0.5) / size) / soft;
        if (share <= 0) continue;
        const cover = Math.min(1, share) * opacity;
        const at = (y * size + x) * 3;
        pixels[at] = mix(pixels[at]!, colour[0], cover);
        pixels[at + 1] = mix(pixels[at + 1]!, colour[1], cover);
        pixels[at + 2] = mix(pixels[at + 2]!, colour[2], cover);
      }
    }
    return this;
  }
}
