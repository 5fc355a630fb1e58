/*
 * Sorts the visible pixels into coarse colour groups, orders the groups by size and picks for each
 * wanted kind the largest group that fits. Groups hold sums of their channels; the average is
 * taken only when a group is judged or written as hex.
 */
import type { ImageColors } from '../imageColors.types';

/** Nearly black and nearly white pixels are ignored. */
const [DARKEST, LIGHTEST] = [0.05, 0.95];

type Swatch = { count: number; red: number; green: number; blue: number };

/** The main colours of a picture, from its pixels: red, green, blue and opacity of each. */
export function findImageColors(pixels: Uint8Array | Uint8ClampedArray): ImageColors {
  const swatches = collectSwatches(pixels).sort((one, other) => other.count - one.count);
  const find = (isVibrant: boolean, lightest: number) => {
    const fits = (swatch: Swatch) => {
      const { saturation, lightness } = describe(swatch);
      // The comparison with 0.35 comes first, its result is then compared with `isVibrant`.
      // Lightness must lie in 0.3 to 0.7 for the normal kinds and in 0 to 0.45 for the dark ones.
      return saturation >= 0.35 === isVibrant && lightness <= lightest && lightness >= (lightest < 0.5 ? 0 : 0.3);
    };
    return toHex(swatches.find(fits));
  };
  return {
    dominant: toHex(swatches[0]),
    vibrant: find(true, 0.7),
    darkVibrant: find(true, 0.45),
    muted: find(false, 0.7),
    darkMuted: find(false, 0.45),
  };
}

/** Groups the pixels by the first three bits of each channel. */
function collectSwatches(pixels: Uint8Array | Uint8ClampedArray): Swatch[] {
  const swatches = new Map<number, Swatch>();
  for (let at = 0; at < pixels.length; at += 4) {
    const [red = 0, green = 0, blue = 0, alpha = 0] = pixels.subarray(at, at + 4);
    const { lightness } = describe({ count: 1, red, green, blue });
    if (alpha < 128 || lightness < DARKEST || lightness > LIGHTEST) continue;
    // Red 200, green 100, blue 50 become 6, 3 and 1, so the key is 384 + 24 + 1 = 409.
    const key = ((red >> 5) << 6) | ((green >> 5) << 3) | (blue >> 5);
    const swatch = swatches.get(key) ?? { count: 0, red: 0, green: 0, blue: 0 };
    swatches.set(key, {
      count: swatch.count + 1,
      red: swatch.red + red,
      green: swatch.green + green,
      blue: swatch.blue + blue,
    });
  }
  return [...swatches.values()];
}

function describe({ count, red, green, blue }: Swatch) {
  const channels = [red, green, blue].map((sum) => sum / count / 255);
  const [max, min] = [Math.max(...channels), Math.min(...channels)];
  const lightness = (max + min) / 2;
  // Lightness and saturation as in HSL: 200, 100, 50 gives about 0.49 and 0.6. Greys are answered
  // first, as black and white would divide by zero.
  return { lightness, saturation: max === min ? 0 : (max - min) / (1 - Math.abs(2 * lightness - 1)) };
}

function toHex(swatch: Swatch | undefined): string {
  // No group fits, or each pixel was ignored.
  if (!swatch) return '#000000';
  const { count, red, green, blue } = swatch;
  const digits = [red, green, blue].map((sum) =>
    Math.round(sum / count)
      .toString(16)
      .padStart(2, '0'),
  );
  return `#${digits.join('').toUpperCase()}`;
}
