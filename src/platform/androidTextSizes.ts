/** From Android 14 on, large letters grow less than small ones: sizes at 100 %, and what becomes of them. */
const sizes = [8, 10, 12, 14, 18, 20, 24, 30, 100];
const grown: [fontScale: number, sizes: number[]][] = [
  [1, sizes],
  [1.15, [9.2, 11.5, 13.8, 16.4, 19.8, 21.8, 25.2, 30, 100]],
  [1.3, [10.4, 13, 15.6, 18.8, 21.6, 23.6, 26.4, 30, 100]],
  [1.5, [12, 15, 18, 22, 24, 26, 28, 30, 100]],
  [1.8, [14.4, 18, 21.6, 24.4, 27.6, 30.8, 32.8, 34.8, 100]],
  [2, [16, 20, 24, 26, 30, 34, 36, 38, 100]],
];

/** The points that Android 14 draws for a text size, with this font size in the phone's settings. */
export const enlargeOnAndroid = (size: number, fontScale: number): number =>
  convert(size, sizes, getGrownSizes(fontScale));

/** The text size for which Android 14 draws so many points. */
export const findSizeOnAndroid = (points: number, fontScale: number): number =>
  convert(points, getGrownSizes(fontScale), sizes);

let latest = { fontScale: 1, sizes };

function getGrownSizes(fontScale: number): number[] {
  if (latest.fontScale !== fontScale) latest = { fontScale, sizes: mixGrownSizes(fontScale) };
  return latest.sizes;
}

function mixGrownSizes(fontScale: number): number[] {
  if (fontScale < 1) return sizes.map((size) => size * fontScale);
  const above = grown.findIndex(([scale]) => scale >= fontScale - 0.001);
  const [scaleBelow, below] = grown[Math.max(0, above - 1)]!;
  const [scaleAbove, larger] = grown.at(above)!;
  const share = scaleAbove === scaleBelow ? 0 : (fontScale - scaleBelow) / (scaleAbove - scaleBelow);
  return sizes.map((_, index) => below[index]! * (1 - share) + larger[index]! * share);
}

function convert(value: number, from: number[], to: number[]): number {
  if (value <= from[0]!) return (value * to[0]!) / from[0]!;
  const next = from.findIndex((known) => known >= value);
  const index = next < 0 ? from.length - 1 : next;
  const [start, end] = [from[index - 1]!, from[index]!];
  return to[index - 1]! + ((value - start) / (end - start)) * (to[index]! - to[index - 1]!);
}
