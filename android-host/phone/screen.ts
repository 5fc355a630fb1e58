/** The screen of an ordinary phone. The launch may change it. */
export const screen = { width: 412, height: 915, scale: 2.625, fontScale: 1, isDark: false };
export const insets = { top: 24, right: 0, bottom: 16, left: 0 };

export const getFrame = () => ({ x: 0, y: 0, width: screen.width, height: screen.height });
export const getPhysicalPixels = () => ({
  width: screen.width * screen.scale,
  height: screen.height * screen.scale,
  scale: screen.scale,
  fontScale: screen.fontScale,
  densityDpi: 160 * screen.scale,
});

/** From Android 14 on, large letters grow less than small ones (`FontScaleConverterFactory`). */
const sizes = [8, 10, 12, 14, 18, 20, 24, 30, 100];
const grown: [fontScale: number, sizes: number[]][] = [
  [1, sizes],
  [1.15, [9.2, 11.5, 13.8, 16.4, 19.8, 21.8, 25.2, 30, 100]],
  [1.3, [10.4, 13, 15.6, 18.8, 21.6, 23.6, 26.4, 30, 100]],
  [1.5, [12, 15, 18, 22, 24, 26, 28, 30, 100]],
  [1.8, [14.4, 18, 21.6, 24.4, 27.6, 30.8, 32.8, 34.8, 100]],
  [2, [16, 20, 24, 26, 30, 34, 36, 38, 100]],
];

/** A text size in points, at the size that the listener has chosen in the phone's settings. */
export function toTextPoints(size: number): number {
  const above = grown.findIndex(([fontScale]) => fontScale >= screen.fontScale - 0.001);
  const [scaleBelow, below] = grown[Math.max(0, above - 1)]!;
  const [scaleAbove, larger] = grown[above < 0 ? grown.length - 1 : above]!;
  const share = scaleAbove === scaleBelow ? 0 : (screen.fontScale - scaleBelow) / (scaleAbove - scaleBelow);
  return between(size, below) * (1 - share) + between(size, larger) * share;
}

function between(size: number, results: number[]): number {
  if (size <= sizes[0]!) return (size * results[0]!) / sizes[0]!;
  const index = Math.max(
    1,
    sizes.findIndex((known) => known >= size),
  );
  const [from, to] = [sizes[index - 1]!, sizes[index]!];
  return results[index - 1]! + ((size - from) / (to - from)) * (results[index]! - results[index - 1]!);
}
